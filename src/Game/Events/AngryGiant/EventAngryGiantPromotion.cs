namespace EventAngryGiant;

/// <summary>How the position at the end of a season changes the player's rank.</summary>
public enum EventAngryGiantPromotion
{
    maintain = 0,
    promote = 1,
    demote = 2,
}
