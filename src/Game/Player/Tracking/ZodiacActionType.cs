namespace Tracking;

/// <summary>What the player did with a star of the zodiac, for reports.</summary>
public enum ZodiacActionType
{
    equip = 0,
    level_up = 1,
}
