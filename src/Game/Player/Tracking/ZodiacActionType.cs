namespace Tracking;

/// <summary>What was done with a star.</summary>
public enum ZodiacActionType
{
    equip = 0,
    level_up = 1,
}
