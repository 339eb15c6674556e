namespace Gacha;

/// <summary>The tiles of summoned items, which are revealed one after another.</summary>
public sealed class GachaRewardsUI : Row
{
    private const double TileInterval = 0.001;
    private const double DelayAfterLastTile = 0.3;

    private readonly GachaRewardUI[] itemViewUIs;

    /// <param name="maxTiles">The most tiles that it can show.</param>
    /// <param name="columns">How many tiles a line has, if there is room for them.</param>
    /// <param name="tileSize">The width and height of a tile.</param>
    public GachaRewardsUI(int maxTiles, int columns, float tileSize)
    {
        Wraps = true;
        Gap = MathF.Round(tileSize * 0.13f);
        MaxWidth = (columns * (tileSize + Gap)) - Gap;
        Align = Anchor.Middle;
        Anchor = Anchor.Middle;
        itemViewUIs = [.. Enumerable.Range(0, maxTiles).Select(_ => new GachaRewardUI(tileSize))];
        Children = itemViewUIs;
    }

    /// <summary>Shows new items in place of the old ones. Completes when the last one is revealed.</summary>
    public async Task Show(IReadOnlyList<ResourceItem> rewards)
    {
        var newItems = new HashSet<ResourceItem>(rewards.Where(item => IsNew(item, rewards)));
        var bestRarity = rewards.Select(GetRarity).Max();
        var bestIndex = bestRarity >= RarityEnum.epic ? rewards.Index().First(entry => GetRarity(entry.Item) == bestRarity).Index : -1;
        for (var i = 0; i < itemViewUIs.Length; i++)
        {
            itemViewUIs[i].Setup(false);
            itemViewUIs[i].Active = i < rewards.Count;
            if (i < rewards.Count)
            {
                itemViewUIs[i].InitData(rewards[i], isNew: newItems.Remove(rewards[i]), isBest: i == bestIndex);
            }
        }

        foreach (var tile in itemViewUIs.Take(rewards.Count))
        {
            await GameTask.Delay(TileInterval, Lifetime, realTime: true);
            tile.PlayAnim();
        }

        await GameTask.Delay(DelayAfterLastTile, Lifetime, realTime: true);
    }

    private static RarityEnum GetRarity(ResourceItem item) => RarityService.GetRarity(item.ResourceType, item.ResourceId);

    // An item is new if it is still at level 1 and the player owns only the copies from this summon.
    private static bool IsNew(ResourceItem item, IReadOnlyList<ResourceItem> rewards) =>
        PlayerService.GetOwnedItems(item.ResourceType) is { } owned && owned.GetLevel(item.ResourceId) == 1 &&
        owned.GetFragmentOwned(item.ResourceId) == rewards.Count(other => other == item);
}
