namespace GachaChest;

/// <summary>The chests that open by chance.</summary>
public enum GachaChestType
{
    summon = 0,
    large = 1,
    mega = 2,
    special = 3,
}
