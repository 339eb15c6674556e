namespace Resource;

/// <summary>All items of some types, to draw from at random.</summary>
public sealed class RandomPool(params IEnumerable<ResourceType> types)
{
    private readonly SortedDictionary<RarityEnum, ResourceItem[]> things = new(types
        .SelectMany(static type => ResourceKinds.Find(type)!.GetRarityData!(), static (type, ids) => (type, ids))
        .GroupBy(static entry => entry.ids.Key)
        .ToDictionary(static rarity => rarity.Key, static rarity => rarity
            .SelectMany(static entry => entry.ids.Value, static (entry, id) => new ResourceItem(entry.type, id, 1)).ToArray()));

    /// <summary>Draws an item of a rarity, or of the highest one if there is none. All have equal chances.</summary>
    public ResourceItem Draw(RarityEnum rarity, Random random)
    {
        var found = things.GetValueOrDefault(rarity) ?? things.Values.Last();
        return found[random.Next(found.Length)];
    }
}
