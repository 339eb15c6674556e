namespace Tracking;

/// <summary>What the player did with a world land, for reports.</summary>
public enum LandActionType
{
    equip_hero = 0,
    level_up = 1,
}
