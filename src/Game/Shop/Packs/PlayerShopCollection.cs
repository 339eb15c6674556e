namespace Shop;

/// <summary>What the player bought.</summary>
public sealed class PlayerShopCollection : BasePlayerComponent
{
    public DayStamp TimeRefreshDaily { get; } = new("time_refresh_daily", TimeConstant.TimeBase);

    public DayStamp TimeRefreshWeekly { get; } = new("time_refresh_weekly", TimeConstant.TimeBase);

    /// <summary>The player had bought something before the store itself remembered that.</summary>
    public bool IsFirstPurchase { get; set; }

    /// <summary>The player has the hero for the first purchase.</summary>
    public bool IsClaimedFirstPurchase { get; set; }

    /// <summary>The hero chosen for the hero pack, -1 for none.</summary>
    public int HeroSelectedInHeroPack { get; set; } = -1;

    public bool SurpriseGiftShowed { get; set; }

    /// <summary>Seconds for which it is still offered.</summary>
    public float SurpriseGiftRemainTime { get; set; }

    public Dictionary<int, PlayerShop> BundlePacks { get; } = [];

    public Dictionary<int, PlayerShop> LimitedPacks { get; } = [];

    public Dictionary<int, PlayerShop> SpecialPacks { get; } = [];

    public Dictionary<int, PlayerShop> GemPacks { get; } = [];

    /// <summary>Payments that were handed out before the store itself remembered them.</summary>
    public List<string> Delivered { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        TimeRefreshDaily.Describe(fields);
        TimeRefreshWeekly.Describe(fields);
        IsFirstPurchase = fields.Value("is_first_purchase", IsFirstPurchase);
        IsClaimedFirstPurchase = fields.Value("is_claimed_first_purchase", IsClaimedFirstPurchase);
        HeroSelectedInHeroPack = fields.Value("hero_selected_in_hero_pack", HeroSelectedInHeroPack);
        SurpriseGiftShowed = fields.Value("surprise_gift_showed", SurpriseGiftShowed);
        SurpriseGiftRemainTime = fields.Value("surprise_gift_remain_time", SurpriseGiftRemainTime);
        fields.Items("bundle_packs", BundlePacks, static pack => pack.PackId);
        fields.Items("limited_packs", LimitedPacks, static pack => pack.PackId);
        fields.Items("special_packs", SpecialPacks, static pack => pack.PackId);
        fields.Items("gem_packs", GemPacks, static pack => pack.PackId);
        fields.Values("delivered", Delivered);
    }
}
