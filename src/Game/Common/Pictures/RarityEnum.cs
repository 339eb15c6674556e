namespace Utils;

/// <summary>
/// The one scale of rarity for everything that can be collected. A value's name is also its sprite and its text key.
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
