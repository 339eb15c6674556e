namespace Gacha;

/// <summary>What the player has summoned, by kind. A kind that was never summoned is not there.</summary>
public sealed class PlayerGachaCollection : BasePlayerComponent
{
    private readonly Dictionary<GachaType, PlayerGacha> gachaMap = [];

    /// <summary>The midnight after which the ads of the day began to count.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    /// <summary>Chests that this game could not open yet.</summary>
    public List<ResourceItem> ClosedChests { get; } = [];

    /// <summary>What was summoned of a kind, to read.</summary>
    public PlayerGacha GetPlayerGachaData(GachaType type) =>
        gachaMap.GetValueOrDefault(type) ?? new PlayerGacha { GachaType = type };

    /// <summary>The highest level of all kinds.</summary>
    public int GetMaxLevelGacha() => gachaMap.Values.Select(static gacha => gacha.Level).DefaultIfEmpty(1).Max();

    public void AddNumberOfGacha(GachaType type, int valueAdd) => Own(type).NumberOfGacha += valueAdd;

    public void SetLevelGacha(GachaType type, int level) => Own(type).Level = level;

    public void SetNumberOfGacha(GachaType type, int value) => Own(type).NumberOfGacha = value;

    /// <summary>Lets the next ad bring more.</summary>
    public void RaiseWatchAdLevel(GachaType type) =>
        Own(type).WatchAdLevel = Math.Min(Own(type).WatchAdLevel + 1, GachaConstant.MAX_GACHA_AD_LEVEL);

    /// <summary>Begins a new day of ads.</summary>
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
        fields.Values("closed_chests", ClosedChests);
    }

    private PlayerGacha Own(GachaType type)
    {
        if (!gachaMap.TryGetValue(type, out var gacha))
        {
            gachaMap[type] = gacha = new PlayerGacha { GachaType = type };
        }

        return gacha;
    }
}
