namespace Resource;

/// <summary>An amount of one thing, as a reward or a cost.</summary>
/// <param name="ResourceType">The kind of thing.</param>
/// <param name="ResourceId">Which one of its kind: a currency, a hero, a chest, or the rarity of a random item.</param>
/// <param name="ResourceBigNumber">How much of it.</param>
/// <param name="ResourceData">An extra value from a table. It is saved, but nothing reads it.</param>
public sealed record ResourceItem(
    ResourceType ResourceType, int ResourceId, BigNumber ResourceBigNumber, int ResourceData = 0)
{
    public ResourceItem(ResourceType resourceType, int resourceId, int amount, int resourceData = 0)
        : this(resourceType, resourceId, new BigNumber(UnitType.normal, amount), resourceData)
    {
    }

    /// <summary>Parses a cell of a table with type, id and amount, such as money:0:1.5A.</summary>
    public static ResourceItem Read(TableCell cell) => new(
        cell[0].Enum<ResourceType>(), cell[1].Int, cell[2].Value(BigNumber.Parse), cell[3].IsEmpty ? 0 : cell[3].Int);
}
