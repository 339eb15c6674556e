using FirstPurchase;
using IAP;
using Notification;
using ServerAdminDatabase;
using Shop.Message;
using SleepMode;
using Tracking;
using UnlockFeature;

namespace Shop;

/// <summary>The rules of the shop: which packs the player can buy now, and what a purchase gives.</summary>
public sealed class ShopService : PlayerServiceBase<PlayerShopCollection>, IUpdateRealTime
{
    // Seconds between saves while the time of the surprise gift runs.
    private const float GiftSaveInterval = 10;

    private readonly ShopDataConfig shopData = Singleton.Of<LoadResourceService>().LoadCsv<ShopDataConfig>();
    private readonly PackGroup bundlePacks;
    private readonly PackGroup limitedPacks;
    private readonly PackGroup specialPacks;
    private readonly PackGroup gemPacks;

    public ShopService()
        : base(Saved.ShopCollection)
    {
        bundlePacks = new PackGroup(shopData.BundlePacks, static player => player.BundlePacks, true,
            static id => WorldMessenger.Pub(new ShopBundlePurchaseSucceed(id)));
        specialPacks = new PackGroup(shopData.SpecialPacks, static player => player.SpecialPacks, false,
            static id => WorldMessenger.Pub(new ShopSpecialPurchaseSuccess(id)));
        limitedPacks = new PackGroup(shopData.LimitedPacks, static player => player.LimitedPacks, false,
            static id => WorldMessenger.Pub(new ShopLimitedPurchaseSuccess(id)));
        gemPacks = new PackGroup(shopData.GemPacks, static player => player.GemPacks, false,
            static id => WorldMessenger.Pub(new ShopGemPurchaseSuccess(id)));
        UpdateDerivedValues();
        ResetDaily(static collection => collection.TimeRefreshDaily, _ => UpdateDerivedValues());
        ResetWeekly(static collection => collection.TimeRefreshWeekly, static _ => { });
        WorldMessenger.Sub<ClockSetBackMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
        WorldMessenger.Sub<BundleTimesLoaded>(UpdateDerivedValues, SubscriberPriority.NewData);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    private PackGroup[] PackGroups => [bundlePacks, specialPacks, limitedPacks, gemPacks];

    private IEnumerable<PlayerShop> AllPacks => PackGroups.SelectMany(group => group.GetPacks(Collection));

    private IEnumerable<PlayerShop> SurpriseGifts =>
        bundlePacks.GetPacks(Collection).Where(static pack => pack.PackData!.PackType == PackType.surprise_gift);

    public List<PlayerShop> GetShopBundlePacks() => [.. bundlePacks.GetPacks(Collection)];

    public List<PlayerShop> GetShopLimitedPacks() => [.. limitedPacks.GetPacks(Collection)];

    public List<PlayerShop> GetShopSpecialPacks() => [.. specialPacks.GetPacks(Collection)];

    public List<PlayerShop> GetShopGemPacks() => [.. gemPacks.GetPacks(Collection)];

    /// <summary>Finds a pack in any of the tables by its product; null if there is none.</summary>
    public PlayerShop? GetPack(string gameProductId) =>
        AllPacks.FirstOrDefault(pack => pack.PackData!.GameProductId == gameProductId);

    /// <summary>Returns the packs of a type that are of use to the player, from all tables.</summary>
    /// <param name="type">The type.</param>
    /// <param name="resetType">If given, only packs that are reset this often.</param>
    public List<PlayerShop> GetOffers(PackType type, ShopResetType? resetType = null) =>
    [
        .. AllPacks.Where(pack => pack.PackData!.PackType == type && (resetType ?? pack.PackData.ResetType) == pack.PackData.ResetType &&
            IsOfUse(pack.PackData)),
    ];

    /// <summary>Returns the packs of the current sales that can be bought.</summary>
    /// <param name="isChristmas">Whether to return the packs of Christmas, or else those of all other sales.</param>
    public List<PlayerShop> GetSalePacks(bool isChristmas) =>
    [
        .. GetShopBundlePacks().Where(pack => pack.PackData!.IsEventPack && pack.IsCanPurchaseByLimit &&
            pack.PackData.PackType == PackType.christmas == isChristmas && IsOfUse(pack.PackData)),
    ];

    /// <summary>
    /// Whether a pack is of any use to this player now. Check this before a pack is listed, announced or sold. It does
    /// not say whether the limit of purchases is reached.
    /// </summary>
    public bool IsOfUse(ShopIAPCsv pack) =>
        pack.IsOnSale(TimeService.CurrentTime) && (pack.IsEventPack || PackRules.IsOfUse(pack)) && CanGrant(pack) &&
        pack.Rewards.Any(IsUsable);

    /// <summary>Returns the time that is left of a pack's sale; null if the pack is always on sale.</summary>
    public TimeSpan? GetSaleRemainTime(ShopIAPCsv pack) =>
        pack.IsHaveTimeLimit() ? pack.GetEndTime() - TimeService.CurrentTime
        : pack.PackType == PackType.surprise_gift && Collection.SurpriseGiftRemainTime > 0
            ? TimeSpan.FromSeconds(Collection.SurpriseGiftRemainTime)
        : null;

    /// <summary>Returns whether a pack can be bought now, whatever its table.</summary>
    public ResultCode CanPurchase(string gameProductId) => new ResultCode().WithLogicCode(
        GetPack(gameProductId) is not { } pack ? LogicCode.SHOP_NOT_HAVE_PACK_DATA
        : !pack.IsCanPurchaseByLimit ? LogicCode.SHOP_PACK_BUY_REACH_LIMITED_NUMBER
        : !IsOfUse(pack.PackData!) ? LogicCode.SHOP_NOT_HAVE_PACK_DATA
        : LogicCode.SUCCESS);

    public ResultCode CanPurchaseShopBundle(string gameProductId) => CanPurchase(bundlePacks, gameProductId);

    public ResultCode CanPurchaseShopLimitedPack(string gameProductId) => CanPurchase(limitedPacks, gameProductId);

    public ResultCode CanPurchaseShopSpecialPack(string gameProductId) => CanPurchase(specialPacks, gameProductId);

    public ResultCode CanPurchaseShopGemPack(string gameProductId) => CanPurchase(gemPacks, gameProductId);

    /// <summary>
    /// Gives the player a pack that was paid for, with money or an ad. Returns false if there is no such pack, or no
    /// feature can give its content.
    /// </summary>
    public bool OnPurchaseShopBundles(string gameProductId) => OnPurchase(bundlePacks, gameProductId);

    /// <inheritdoc cref="OnPurchaseShopBundles"/>
    public bool OnPurchaseShopLimitedPack(string gameProductId) => OnPurchase(limitedPacks, gameProductId);

    /// <inheritdoc cref="OnPurchaseShopBundles"/>
    public bool OnPurchaseShopSpecialPack(string gameProductId) => OnPurchase(specialPacks, gameProductId);

    /// <inheritdoc cref="OnPurchaseShopBundles"/>
    public bool OnPurchaseShopGemsPack(string gameProductId) => OnPurchase(gemPacks, gameProductId);

    /// <inheritdoc cref="PaymentService.HasBought"/>
    public bool IsFirstPurchase() => PlayerService.PaymentService.HasBought;

    public bool IsClaimedFirstPurchase() => Collection.IsClaimedFirstPurchase;

    /// <summary>Whether the player can claim the hero for the first purchase.</summary>
    public bool CanClaimFirstPurchase() => IsFirstPurchase() && !IsClaimedFirstPurchase();

    /// <summary>
    /// Gives the hero for the first purchase. Callers check <see cref="CanClaimFirstPurchase"/> before.
    /// </summary>
    public IReadOnlyList<ResourceItem> ClaimFirstPurchase()
    {
        var reward = new ResourceItem(ResourceType.hero, GetHeroIdFirstPurchase(), 1);
        Collection.IsClaimedFirstPurchase = true;
        SavePlayerCollection();
        var rewards = ResourceService.Give([reward], EarnSource.first_purchase, "", ResourceFromType.iap).Rewards;
        WorldMessenger.Pub(default(ClaimFirstPurchase));
        return rewards;
    }

    public int GetHeroIdFirstPurchase() => shopData.FirstPurchaseHeroId;

    /// <inheritdoc cref="ShopDataConfig.FirstQuestWithSales"/>
    public int FirstQuestWithSales => shopData.FirstQuestWithSales;

    /// <summary>The heroes that can still be chosen for the hero pack.</summary>
    public List<int> GetPoolHeroInHeroPack() =>
        [.. shopData.HeroPackHeroIds.Where(static hero => !PlayerService.HeroService.IsHeroOwned(hero))];

    /// <summary>The hero in the hero pack now, -1 if the player has all of its heroes.</summary>
    public int GetSelectedHeroInHeroPack()
    {
        var pool = GetPoolHeroInHeroPack();
        return pool.Contains(Collection.HeroSelectedInHeroPack) ? Collection.HeroSelectedInHeroPack
            : pool.Count > 0 ? pool[0]
            : -1;
    }

    /// <summary>
    /// Returns the hero that the hero pack gives. If the player has all of its heroes, this is the first one, which a
    /// purchase would convert to another reward.
    /// </summary>
    public int GetHeroInHeroPack() =>
        GetSelectedHeroInHeroPack() is > 0 and var chosen ? chosen : shopData.HeroPackHeroIds[0];

    public bool CanShowHeroPack() => GetPoolHeroInHeroPack().Count > 0;

    public void SelectHeroInHeroPack(int heroId)
    {
        Collection.HeroSelectedInHeroPack = heroId;
        SavePlayerCollection();
    }

    /// <summary>Whether the hero pack contains this hero now.</summary>
    public bool IsHeroInShopBundle(int heroId) => shopData.BundlePacks
        .Where(static row => row.PackType == PackType.hero)
        .SelectMany(static row => row.GetRewards())
        .Any(reward => reward.ResourceType == ResourceType.hero && reward.ResourceId == heroId);

    /// <summary>Whether the surprise gift can be offered now, or is still offered.</summary>
    public bool CanShowSurpriseGiftPack() => Collection.SurpriseGiftShowed
        ? Collection.SurpriseGiftRemainTime > 0 && SurpriseGifts.FirstOrDefault()?.IsCanPurchaseByLimit != false
        : (TimeService.CurrentTime - PlayerService.PlayerAuthService.GetRegisterTime()).TotalSeconds >=
            ShopConstant.SURPRISE_GIFT_START_TIME;

    /// <summary>Returns the seconds for which the surprise gift is still offered, once it was shown.</summary>
    public float GetSurpriseGiftPackRemainTime() => Collection.SurpriseGiftRemainTime;

    /// <summary>
    /// Begins the offer of the surprise gift if it is due. Call this only where the player can see it.
    /// </summary>
    public void CheckActiveSurpriseGift()
    {
        if (!Collection.SurpriseGiftShowed && CanShowSurpriseGiftPack() &&
            Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.shop))
        {
            OnActiveSurpriseGiftPack();
        }
    }

    /// <summary>Begins the offer of the surprise gift. Its time only runs while the player plays.</summary>
    public void OnActiveSurpriseGiftPack()
    {
        Collection.SurpriseGiftShowed = true;
        Collection.SurpriseGiftRemainTime =
            SurpriseGifts.FirstOrDefault()?.PackData!.Duration ?? ShopConstant.SURPRISE_GIFT_DURATION;
        SavePlayerCollection();
    }

    public void OnPurchaseSurpriseGiftPackSuccess()
    {
        Collection.SurpriseGiftRemainTime = 0;
        SavePlayerCollection();
        WorldMessenger.Pub(default(ClaimSurpriseGift));
    }

    /// <summary>Lets the player claim the hero for the first purchase again, for developers.</summary>
    public void CheatFirstPurchase()
    {
        Collection.IsClaimedFirstPurchase = false;
        SavePlayerCollection();
        PlayerService.PaymentService.SetHasBought();
        Singleton.Of<FirstPurchaseService>().RegisterEvent();
    }

    /// <summary>Returns the badge for ads if the player can get a daily pack for watching one, otherwise none.</summary>
    public ShowNotificationType GetShowNotificationTypeShopLimted() =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.shop) &&
        GetOffers(PackType.ad).Exists(static pack => pack.IsCanPurchaseByLimit)
            ? ShowNotificationType.ad
            : ShowNotificationType.none;

    public TimeSpan GetRemainTimeToDailyRefresh() =>
        TimeService.GetNextDayMidNightOfTime(Collection.TimeRefreshDaily.Start) - TimeService.CurrentTime;

    public TimeSpan GetRemainTimeToWeeklyRefresh() =>
        TimeService.GetNextWeekMidNightOfTime(Collection.TimeRefreshWeekly.Start) - TimeService.CurrentTime;

    public void UpdateRealTime(float dt)
    {
        if (UIService.IsMainScreenUncovered && SleepModeManager.IsGameVisible)
        {
            CheckActiveSurpriseGift();
        }

        // The gift's time runs only while the player can see the game, not in sleep mode, during ads or when minimised.
        var secondsLeft = Collection.SurpriseGiftRemainTime;
        if (secondsLeft > 0 && Game.Current.Clock.Scale > 0 && SleepModeManager.IsGameVisible)
        {
            Collection.SurpriseGiftRemainTime = Math.Max(secondsLeft - dt, 0);
            if ((int)(secondsLeft / GiftSaveInterval) != (int)(Collection.SurpriseGiftRemainTime / GiftSaveInterval))
            {
                SavePlayerCollection();
            }
        }
    }

    /// <summary>Updates all packs for the current day, the current sales and the current collection.</summary>
    protected override void UpdateDerivedValues()
    {
        var sales = Singleton.Of<ServerAdminLoadService>().BundleTimes;
        var isChanged = false;
        foreach (var group in PackGroups)
        {
            isChanged |= group.Update(Collection, sales);
        }

        if (isChanged)
        {
            SavePlayerCollection();
        }
    }

    // Whether the feature that uses a reward is unlocked.
    private static bool IsUsable(ResourceItem reward) =>
        FeatureViews.FindFeatureFor(reward.ResourceType, reward.ResourceId) is not { } feature ||
        Singleton.Of<UnlockFeatureService>().IsUnlocked(feature);

    private static bool CanGrant(ShopIAPCsv row) => row.GetRewards().TrueForAll(ResourceService.CanAdd);

    private ResultCode CanPurchase(PackGroup group, string gameProductId) => group.Find(gameProductId) is not null
        ? CanPurchase(gameProductId)
        : new ResultCode().WithLogicCode(LogicCode.SHOP_NOT_HAVE_PACK_DATA);

    private bool OnPurchase(PackGroup group, string gameProductId)
    {
        if (group.Find(gameProductId) is not { } row || !CanGrant(row))
        {
            Log.Error($"[IAP] [SHOP] No such pack, or its content cannot be given: pack={gameProductId}");
            return false;
        }

        // Random items are drawn here, so that the view shows the items that are given.
        var rewards = ResourceService.GetRewardConverted(row.GetRewards());
        group.SelectPurchases(Collection)[row.Id].NumberBought++;
        ResourceService.AddAll(rewards, EarnSource.shop, gameProductId, ResourceFromType.iap);
        Singleton.Of<IAPService>().ShowWhenSaved(() => UIService.ShowRewards(rewards, checkCondition: true, group.UseActivity));
        SavePlayerCollection();
        if (row.PackType == PackType.surprise_gift)
        {
            OnPurchaseSurpriseGiftPackSuccess();
        }

        group.Publish(row.Id);
        return true;
    }
}
