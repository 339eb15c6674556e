namespace Gacha;

/// <summary>The saved state of the gacha. A kind that was never summoned has no entry.</summary>
public sealed class PlayerGachaCollection : BasePlayerComponent
{
    private readonly Dictionary<GachaType, PlayerGacha> gachaMap = [];

    /// <summary>The midnight of the day for which ads are counted.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    /// <summary>Chests that the game can't open, as they come from a newer version.</summary>
    public List<ResourceItem> UnknownChests { get; } = [];

    /// <summary>
    /// Returns the saved state of one kind of gacha, only for reading: if the kind has no entry yet, changes are lost.
    /// </summary>
    public PlayerGacha GetPlayerGachaData(GachaType type) =>
        gachaMap.GetValueOrDefault(type) ?? new PlayerGacha { GachaType = type };

    /// <summary>Returns the highest summon level of all kinds of items.</summary>
    public int GetMaxLevelGacha() => gachaMap.Values.Select(static gacha => gacha.Level).DefaultIfEmpty(1).Max();

    public void AddNumberOfGacha(GachaType type, int valueAdd) => GetOrAdd(type).NumberOfGacha += valueAdd;

    public void SetLevelGacha(GachaType type, int level) => GetOrAdd(type).Level = level;

    public void SetNumberOfGacha(GachaType type, int value) => GetOrAdd(type).NumberOfGacha = value;

    /// <summary>Raises the number of items that the next ad summons.</summary>
    public void RaiseWatchAdLevel(GachaType type) =>
        GetOrAdd(type).WatchAdLevel = Math.Min(GetOrAdd(type).WatchAdLevel + 1, GachaConstant.MAX_GACHA_AD_LEVEL);

    /// <summary>Resets the ads for a new day.</summary>
    public void RefreshNumberOfWatchAds()
    {
        foreach (var gacha in gachaMap.Values)
        {
            gacha.Ads.Reset();
        }
    }

    protected override void Describe(SavedFields fields)
    {
        fields.Items("gacha_map", gachaMap, static gacha => gacha.GachaType);
        TimeRefresh.Describe(fields);
        fields.Values("closed_chests", UnknownChests);
    }

    private PlayerGacha GetOrAdd(GachaType type)
    {
        if (!gachaMap.TryGetValue(type, out var gacha))
        {
            gachaMap[type] = gacha = new PlayerGacha { GachaType = type };
        }

        return gacha;
    }
}
