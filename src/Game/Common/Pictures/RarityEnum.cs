namespace Utils;

/// <summary>
/// The scale of rarity for everything that can be collected, except heroes and traits. A value's name is also its text
/// key.
/// </summary>
public enum RarityEnum
{
    none = -1,
    common = 0,
    uncommon = 1,
    rare = 2,
    epic = 3,
    legendary = 4,
    mythic = 5,
    exotic = 6,
}
