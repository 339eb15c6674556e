namespace Shop;

/// <summary>The player's purchases in the shop.</summary>
public sealed class PlayerShopCollection : BasePlayerComponent
{
    public DayStamp TimeRefreshDaily { get; } = new("time_refresh_daily", TimeConstant.TimeBase);

    public DayStamp TimeRefreshWeekly { get; } = new("time_refresh_weekly", TimeConstant.TimeBase);

    /// <summary>
    /// Whether the player had bought something in an old version of the game. <see cref="IAP.PaymentService"/> records new
    /// purchases.
    /// </summary>
    public bool IsFirstPurchase { get; set; }

    /// <summary>Whether the player has received the hero for the first purchase.</summary>
    public bool IsClaimedFirstPurchase { get; set; }

    /// <summary>The hero chosen for the hero pack, -1 for none.</summary>
    public int HeroSelectedInHeroPack { get; set; } = -1;

    public bool SurpriseGiftShowed { get; set; }

    /// <summary>Seconds for which the surprise gift is still offered.</summary>
    public float SurpriseGiftRemainTime { get; set; }

    public Dictionary<int, PlayerShop> BundlePacks { get; } = [];

    public Dictionary<int, PlayerShop> LimitedPacks { get; } = [];

    public Dictionary<int, PlayerShop> SpecialPacks { get; } = [];

    public Dictionary<int, PlayerShop> GemPacks { get; } = [];

    /// <summary>
    /// The ids of payments that an old version of the game delivered. <see cref="IAP.PaymentService"/> records new ones.
    /// </summary>
    public List<string> DeliveredPaymentIds { get; } = [];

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
        fields.Values("delivered", DeliveredPaymentIds);
    }
}
