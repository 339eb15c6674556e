namespace Gear;

/// <summary>The kinds of gear.</summary>
public enum GearType
{
    weapon = 0,
    armor = 1,
    ring = 2,
}
