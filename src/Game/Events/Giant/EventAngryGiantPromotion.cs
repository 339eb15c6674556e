namespace EventAngryGiant;

/// <summary>What a place at the end of a season does to the rank.</summary>
public enum EventAngryGiantPromotion
{
    maintain = 0,
    promote = 1,
    demote = 2,
}
