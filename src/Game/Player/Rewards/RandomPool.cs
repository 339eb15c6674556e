namespace Resource;

/// <summary>All items of some types, to draw from at random.</summary>
public sealed class RandomPool(params IEnumerable<ResourceType> types)
{
    private readonly SortedDictionary<RarityEnum, ResourceItem[]> itemsByRarity = new(types
        .SelectMany(static type => ResourceKinds.Find(type)!.GetRarityData!(), static (type, ids) => (type, ids))
        .GroupBy(static entry => entry.ids.Key)
        .ToDictionary(static rarity => rarity.Key, static rarity => rarity
            .SelectMany(static entry => entry.ids.Value, static (entry, id) => new ResourceItem(entry.type, id, 1)).ToArray()));

    /// <summary>
    /// Draws an item of a rarity, or of the highest rarity if there is none. All items of a rarity have equal chances.
    /// </summary>
    public ResourceItem Draw(RarityEnum rarity, Random random)
    {
        var items = itemsByRarity.GetValueOrDefault(rarity) ?? itemsByRarity.Values.Last();
        return items[random.Next(items.Length)];
    }
}
