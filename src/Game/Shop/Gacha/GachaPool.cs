using PlayerData;
using Resource;
using Utils;

namespace Gacha;

/// <summary>All things that summons of one kind can bring.</summary>
public sealed class GachaPool(params IReadOnlyList<ResourceType> types)
{
    private readonly SortedDictionary<RarityEnum, ResourceItem[]> items = new(types
        .SelectMany(static type => PlayerService.GetOwnedItems(type)!.Table.Ids, static (type, id) => new ResourceItem(type, id, 1))
        .GroupBy(static item => RarityService.GetRarity(item.ResourceType, item.ResourceId))
        .ToDictionary(static group => group.Key, static group => group.ToArray()));

    /// <summary>One thing of a rarity, each as likely as the others; of the highest one that there is if it has none.</summary>
    public ResourceItem Draw(RarityEnum rarity, Random random)
    {
        var found = items.GetValueOrDefault(rarity) ?? items.Values.Last();
        return found[random.Next(found.Length)];
    }
}
