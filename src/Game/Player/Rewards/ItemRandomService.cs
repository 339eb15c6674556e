namespace Resource;

/// <summary>Draws items of a rarity: first their type, then which one, each as likely as the others.</summary>
public sealed class ItemRandomService
{
    private readonly RandomPool[] pools =
    [
        .. ResourceKinds.All.Where(static kind => kind.GetRarityData is not null)
            .Select(static kind => new RandomPool(kind.ResourceType)),
    ];

    /// <summary>So many items of each rarity, those of one type together and equal ones as one line.</summary>
    public IReadOnlyList<ResourceItem> RandomItems(params IEnumerable<(RarityEnum Rarity, int Count)> wanted) => SortItems(
        wanted.SelectMany(items => Enumerable.Range(0, Math.Max(0, items.Count)).Select(_ => RandomOneItem(items.Rarity))));

    /// <summary>One item. A type that has none of the rarity gives one of its highest.</summary>
    public ResourceItem RandomOneItem(RarityEnum rarity)
    {
        var random = Game.Current.Random;
        return pools[random.Next(pools.Length)].Draw(rarity, random);
    }

    private static List<ResourceItem> SortItems(IEnumerable<ResourceItem> rewards) =>
        [.. rewards.GroupBy(static reward => reward.ResourceType).SelectMany(ResourceService.CombineResources)];
}
