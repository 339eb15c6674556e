using Ads;

namespace Miner;

/// <summary>The saved state of the mine.</summary>
public sealed class PlayerMinerCollection : BasePlayerComponent
{
    /// <summary>How many free loads of crystal were collected today.</summary>
    public int TimePlayFree { get; set; }

    /// <summary>The ads of today that gave a load of crystal.</summary>
    public DailyAds Ads { get; } = new("time_play_by_ad");

    public Dictionary<int, PlayerMinerArea> PlayerMinerAreas { get; } = new() { [0] = new PlayerMinerArea() };

    public Dictionary<int, PlayerMinerHeroRecruit> HeroRecruits { get; } = [];

    public List<PlayerMinerMarketItem> MarketItems { get; } = [];

    /// <summary>How often the player has refilled the market today.</summary>
    public int MarketItemRefreshNumber { get; set; }

    public bool IsPurchasedSpecialPack { get; set; }

    /// <summary>An unfinished area, or null. The game doesn't use it, but keeps it in the saves.</summary>
    public PlayerMinerArea? CurrentAreaProcess { get; set; }

    /// <summary>The midnight at which the current day began.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    public bool IsClaimIdleRewards { get; set; }

    public PlayerMinerArea CurrentArea { get; set; } = new();

    public int MineLevel
    {
        get;
        set => field = Math.Max(value, 1);
    } = 1;

    /// <summary>The experience that the mine has gained since its last level.</summary>
    public int MineLevelExp { get; set; }

    public PlayerMinerMarketItem? GetMarketItem(int itemSlot) => MarketItems.Find(item => item.ItemSlot == itemSlot);

    /// <summary>Resets the loads, the ads and the market for a new day.</summary>
    public void OnNewDay()
    {
        IsClaimIdleRewards = false;
        (TimePlayFree, MarketItemRefreshNumber) = (0, 0);
        Ads.Reset();
        MarketItems.Clear();
    }

    protected override void Describe(SavedFields fields)
    {
        TimePlayFree = fields.Value("time_play_free", TimePlayFree);
        Ads.Describe(fields);
        fields.DeviceOnly.Items("player_mine_area", PlayerMinerAreas, static area => area.Id);
        fields.Items("hero_recruit", HeroRecruits, static hero => hero.HeroType);
        fields.Items("market_items", MarketItems);
        MarketItemRefreshNumber = fields.Value("market_item_refresh_number", MarketItemRefreshNumber);
        IsPurchasedSpecialPack = fields.Value("is_purchased_special_pack", IsPurchasedSpecialPack);
        CurrentAreaProcess = fields.Item("current_process", CurrentAreaProcess);
        TimeRefresh.Describe(fields);
        IsClaimIdleRewards = fields.Value("is_claim_idle_rewards", IsClaimIdleRewards);
        CurrentArea = fields.Item("current_area", CurrentArea);
        MineLevel = fields.Value("mine_level", MineLevel);
        MineLevelExp = fields.Value("mine_level_exp", MineLevelExp);
    }
}
