namespace Tracking;

/// <summary>What was done with a land.</summary>
public enum LandActionType
{
    equip_hero = 0,
    level_up = 1,
}
