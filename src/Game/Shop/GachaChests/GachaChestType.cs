namespace GachaChest;

/// <summary>The kinds of chests with random items.</summary>
public enum GachaChestType
{
    summon = 0,
    large = 1,
    mega = 2,
    special = 3,
}
