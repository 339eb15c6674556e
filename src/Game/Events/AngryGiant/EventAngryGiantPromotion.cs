namespace EventAngryGiant;

/// <summary>How the place at the end of a season changes the rank.</summary>
public enum EventAngryGiantPromotion
{
    maintain = 0,
    promote = 1,
    demote = 2,
}
