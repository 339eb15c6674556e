namespace Resource;

/// <summary>Draws random items of a rarity: first a type, then an item of that type, each with equal chances.</summary>
public sealed class ItemRandomService
{
    private readonly RandomPool[] pools =
    [
        .. ResourceKinds.All.Where(static kind => kind.GetRarityData is not null)
            .Select(static kind => new RandomPool(kind.ResourceType)),
    ];

    /// <summary>
    /// Draws the given number of items of each rarity. They are grouped by type, and equal ones are added up.
    /// </summary>
    public IReadOnlyList<ResourceItem> RandomItems(params IEnumerable<(RarityEnum Rarity, int Count)> counts) => SortItems(
        counts.SelectMany(items => Enumerable.Range(0, Math.Max(0, items.Count)).Select(_ => RandomOneItem(items.Rarity))));

    /// <summary>
    /// Draws one item. If the drawn type has no items of the rarity, the item is one of its highest rarity.
    /// </summary>
    public ResourceItem RandomOneItem(RarityEnum rarity)
    {
        var random = Game.Current.Random;
        return pools[random.Next(pools.Length)].Draw(rarity, random);
    }

    private static List<ResourceItem> SortItems(IEnumerable<ResourceItem> rewards) =>
        [.. rewards.GroupBy(static reward => reward.ResourceType).SelectMany(ResourceService.CombineResources)];
}
