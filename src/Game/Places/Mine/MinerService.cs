using Ads;
using IAP;
using Miner.Message;
using Notification;
using Player.Message;
using Tracking;

namespace Miner;

/// <summary>
/// The mine. The player collects a few loads of crystal each day, and spends crystal on a market and on shifts in which
/// the mine recruits heroes.
/// </summary>
public sealed class MinerService : PlayerServiceBase<PlayerMinerCollection>, IUpdateRealTime
{
    private readonly MinerConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<MinerConfigData>();
    private readonly AdOffer ads;

    public MinerService()
        : base(Saved.MinerCollection)
    {
        ads = new AdOffer(() => Collection.Ads, () => config.Common.MaxTimePlayByAd, SavePlayerCollection);
        ResetDaily(static saved => saved.TimeRefresh, OnNewDay);
        WorldMessenger.Sub<ClockSetBackMessage>(CheckRecruitHeroDone, SubscriberPriority.NewData);
        WorldMessenger.Sub<EarnHeroMessage>(CheckRecruitHeroDone, SubscriberPriority.NewData);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        UpdateDerivedValues();
    }

    /// <summary>The bonuses of the mine's special pack.</summary>
    public MineSpecialPackBonus PackBonus => config.Common.PackBonus;

    public IReadOnlyList<MinerHeroRecruitCsv> Heroes => config.Heroes;

    public int MineLevel => Collection.MineLevel;

    public int MineLevelExp => Collection.MineLevelExp;

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>Returns whether the next load of crystal is free, takes an ad, or isn't available today.</summary>
    public PlayMineType GetPlayMineType() =>
        Collection.TimePlayFree < MaxTimePlayFree() ? PlayMineType.Free
        : ads.CanWatch ? PlayMineType.Ad
        : PlayMineType.None;

    public int MaxTimePlayFree() =>
        config.Common.MaxTimePlayFree + (IsPurchasesSpecialPack() ? PackBonus.TimePlayFreeBonus : 0);

    /// <summary>Returns the crystal in a load at a level of the mine.</summary>
    public int GetMineIdleReward(int level)
    {
        var crystal = config.FindLevel(level)?.RewardQuantity ?? 0;
        return crystal + (IsPurchasesSpecialPack() ? (int)(PackBonus.IdleRewardsBonus * crystal) : 0);
    }

    /// <summary>Whether the mine has reached its highest level.</summary>
    /// <param name="nextExpRequire">The experience that leads to the next level, or 0 if there is none.</param>
    public bool IsMineMaxLevel(out int nextExpRequire)
    {
        nextExpRequire = config.FindLevel(MineLevel + 1)?.ExpRequire ?? 0;
        return MineLevel >= config.MaxMineIdleLevel;
    }

    public bool IsPurchasesSpecialPack() => Collection.IsPurchasedSpecialPack;

    public ShowNotificationType GetNotification() => GetPlayMineType() switch
    {
        PlayMineType.Free => ShowNotificationType.dot,
        PlayMineType.Ad => ShowNotificationType.ad,
        _ => ShowNotificationType.none,
    };

    /// <summary>Collects a load of crystal, after an ad if no free one is left.</summary>
    /// <param name="onFinish">Called with the result. Not called if the ad wasn't watched.</param>
    public void ClaimIdleReward(Action<ResultCode> onFinish)
    {
        var type = GetPlayMineType();
        if (type != PlayMineType.None && GetMineIdleReward(MineLevel) <= 0)
        {
            onFinish(MakeResult(LogicCode.MINER_LOAD_EMPTY));
        }
        else if (type == PlayMineType.Free)
        {
            Collection.TimePlayFree++;
            onFinish(GiveLoad());
        }
        else
        {
            ads.Watch(AdPlacementType.@default, isWatched =>
            {
                if (isWatched)
                {
                    onFinish(GiveLoad());
                }
            });
        }
    }

    /// <summary>Returns the time that is left of a hero's running shift.</summary>
    public static TimeSpan GetShiftLeft(PlayerMinerHeroRecruit hero, MinerHeroRecruitCsv row) =>
        TimeService.ClampEnd(hero.HeroRecruitTimeFinish, TimeSpan.FromSeconds(row.TimeRecruit)) - TimeService.CurrentTime;

    /// <summary>Returns the hero with a running shift, or null.</summary>
    public PlayerMinerHeroRecruit? GetHeroRecruiting() => Collection.HeroRecruits.Values.FirstOrDefault(static hero =>
        hero.HeroRecruitState == MinerHeroRecruitState.recruiting && hero.HeroRecruitTimeFinish > TimeService.CurrentTime);

    /// <summary>Returns how far a hero is recruited. Heroes whom the player got elsewhere count as recruited.</summary>
    public PlayerMinerHeroRecruit GetPlayerHeroRecruit(int heroId) =>
        Collection.HeroRecruits.GetValueOrDefault(heroId) ?? new PlayerMinerHeroRecruit
        {
            HeroType = heroId,
            HeroRecruitState = PlayerService.HeroService.IsHeroOwned(heroId)
                ? MinerHeroRecruitState.done
                : MinerHeroRecruitState.available_to_recruit,
        };

    /// <summary>Returns how many shifts it takes to recruit a hero.</summary>
    public int RecruitRequire(MinerHeroRecruitCsv hero) => IsPurchasesSpecialPack()
        ? (int)MathF.Round(PackBonus.ReduceHeroRecruitingSpeed * hero.RecruitRequire)
        : hero.RecruitRequire;

    /// <summary>Pays for a hero's next shift, and starts it.</summary>
    public ResultCode OnRecruitHero(int heroId)
    {
        if (config.FindHero(heroId) is not { } row)
        {
            return MakeResult(LogicCode.MINER_HERO_RECRUIT_NOT_HAVE_DATA);
        }

        if (GetHeroRecruiting() is not null)
        {
            return MakeResult(LogicCode.MINER_HAVE_HERO_RECRUITING);
        }

        var hero = GetPlayerHeroRecruit(heroId);
        if (hero.HeroRecruitState != MinerHeroRecruitState.available_to_recruit)
        {
            return MakeResult(LogicCode.MINER_HERO_CAN_NOT_RECRUIT);
        }

        if (!Money.IsHaveEnoughMoney(MoneyType.crystal, row.Cost))
        {
            return MakeResult(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        hero.HeroRecruitState = MinerHeroRecruitState.recruiting;
        hero.HeroRecruitTimeFinish = TimeService.CurrentTime.AddSeconds(row.TimeRecruit);
        Collection.HeroRecruits[heroId] = hero;
        SavePlayerCollection();
        SpendCrystal(row.Cost, SpendSource.market_hero, $"{heroId}");
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Gives the player a hero whose shifts are all done.</summary>
    public ResultCode OnClaimRecruitHero(int heroId)
    {
        var hero = GetPlayerHeroRecruit(heroId);
        if (hero.HeroRecruitState != MinerHeroRecruitState.done_not_claim)
        {
            return MakeResult(LogicCode.MINER_HERO_CAN_NOT_CLAIM_YET);
        }

        hero.HeroRecruitState = MinerHeroRecruitState.done;
        SavePlayerCollection();
        return ResourceService.Give([new ResourceItem(ResourceType.hero, heroId, 1)], EarnSource.market_hero, "", ResourceFromType.normal);
    }

    public IReadOnlyList<PlayerMinerMarketItem> GetMarketItems()
    {
        if (Collection.MarketItems.Count == 0)
        {
            FillMarket(Collection);
            SavePlayerCollection();
        }

        return Collection.MarketItems;
    }

    /// <summary>Buys the item in a slot of the market.</summary>
    public ResultCode OnMarketItemPurchase(int itemSlot)
    {
        var item = Collection.GetMarketItem(itemSlot);
        if (item is null or { IsSold: true })
        {
            return MakeResult(item is null ? LogicCode.MINER_MARKET_ITEM_NOT_HAVE : LogicCode.MINER_MARKET_ITEM_ALREADY_SOLD);
        }

        if (!Money.IsHaveEnoughMoney(MoneyType.crystal, item.Cost))
        {
            return MakeResult(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        item.IsSold = true;
        SavePlayerCollection();
        SpendCrystal(item.Cost, SpendSource.market_item, "");
        return ResourceService.Give([item.ItemSelling], EarnSource.market_item, null, ResourceFromType.normal);
    }

    /// <summary>Returns whether the player can refill the market now, and otherwise why not.</summary>
    public ResultCode CanMarketItemRefresh() => MakeResult(
        !IsPurchasesSpecialPack() ? LogicCode.MINER_MARKET_ITEM_PACK_IS_NOT_PURCHASED_YET
        : Collection.MarketItemRefreshNumber >= PackBonus.NumberRefresh ? LogicCode.MINER_MARKET_ITEM_REFRESH_IS_MAX_NUMBER
        : LogicCode.SUCCESS);

    /// <summary>Refills the whole market with new items.</summary>
    public ResultCode OnMarketItemRefresh()
    {
        var code = CanMarketItemRefresh();
        if (code.LogicCode == LogicCode.SUCCESS)
        {
            FillMarket(Collection);
            Collection.MarketItemRefreshNumber++;
            SavePlayerCollection();
        }

        return code;
    }

    /// <summary>Activates the permanent bonuses of the pack. Returns false if the player has it already.</summary>
    public bool OnPurchaseSpecialPack()
    {
        if (IsPurchasesSpecialPack())
        {
            return false;
        }

        Collection.IsPurchasedSpecialPack = true;
        SavePlayerCollection();
        CheckRecruitHeroDone();
        WorldMessenger.Pub(default(MinePurchaseSpecialPackMessage));
        return true;
    }

    /// <summary>Gives the crystal of a bundle.</summary>
    public bool OnPurchaseCrystalBundle()
    {
        var result = GiveCrystal(config.Common.CrystalBundleQuantity, EarnSource.market, ResourceFromType.iap);
        Singleton.Of<IAPService>().ShowWhenSaved(() => UIService.ShowResult(result));
        WorldMessenger.Pub(default(MinePurchaseCrystalBundle));
        return true;
    }

    /// <summary>Begins a new day in the mine, for developers.</summary>
    public void CheatNewDay()
    {
        OnNewDay(Collection);
        SavePlayerCollection();
    }

    /// <summary>Ends the running shift, for developers.</summary>
    public void CheatEndShift()
    {
        if (GetHeroRecruiting() is { } hero)
        {
            hero.HeroRecruitTimeFinish = TimeService.CurrentTime;
            CheckRecruitHeroDone();
        }
    }

    void IUpdateRealTime.UpdateRealTime(float dt) => CheckRecruitHeroDone();

    protected override void UpdateDerivedValues() => CheckRecruitHeroDone();

    private static void SpendCrystal(int crystal, SpendSource source, string sourceId) =>
        Money.SubMoney(MoneyType.crystal, new BigNumber(UnitType.normal, crystal), source, sourceId);

    private static ResultCodeWithRewards GiveCrystal(int quantity, EarnSource source, ResourceFromType from) =>
        ResourceService.Give(
            [new ResourceItem(ResourceType.money, (int)MoneyType.crystal, quantity)], source, $"{(int)MoneyType.crystal}", from);

    /// <summary>
    /// Gives a load of crystal for the mine's current level. The experience of this load only counts for the next one.
    /// </summary>
    private ResultCodeWithRewards GiveLoad()
    {
        var crystal = GetMineIdleReward(MineLevel);
        AddMineExp(config.Common.ExpMineReceived);
        SavePlayerCollection();
        return GiveCrystal(crystal, EarnSource.idle_reward_mine, ResourceFromType.normal);
    }

    private void AddMineExp(int quantity)
    {
        if (IsMineMaxLevel(out _))
        {
            return;
        }

        Collection.MineLevelExp += quantity;
        while (!IsMineMaxLevel(out var nextExpRequire) && Collection.MineLevelExp >= nextExpRequire)
        {
            Collection.MineLevel++;
            Collection.MineLevelExp -= nextExpRequire;
        }
    }

    private void OnNewDay(PlayerMinerCollection collection)
    {
        collection.OnNewDay();
        FillMarket(collection);
    }

    private void FillMarket(PlayerMinerCollection collection)
    {
        collection.MarketItems.Clear();
        collection.MarketItems.AddRange(config.GetNewMarketItemData(MinerDataConstant.MARKET_ITEM_MAX_RANDOM_ITEM).Select(
            static (row, slot) => new PlayerMinerMarketItem
            {
                ItemSlot = slot,
                ItemSelling = row.GetReward(),
                IsSold = false,
                Cost = row.Cost,
            }));
    }

    /// <summary>Ends the shifts whose time is over, and finds the heroes who need no more shifts.</summary>
    private void CheckRecruitHeroDone()
    {
        var isChanged = false;
        foreach (var hero in Collection.HeroRecruits.Values)
        {
            isChanged |= hero.HeroRecruitState != MinerHeroRecruitState.done && UpdateRecruitState(hero);
        }

        if (isChanged)
        {
            SavePlayerCollection();
            WorldMessenger.Pub(default(MineShiftMessage));
        }
    }

    /// <summary>Returns whether the hero's state or shift has changed.</summary>
    private bool UpdateRecruitState(PlayerMinerHeroRecruit hero)
    {
        var previousState = (hero.HeroRecruitState, hero.HeroRecruitTimeFinish);
        var row = config.FindHero(hero.HeroType);
        if (hero.HeroRecruitState == MinerHeroRecruitState.recruiting)
        {
            // A shift that was started while the clock was ahead takes no longer than other shifts.
            if (row is not null)
            {
                hero.HeroRecruitTimeFinish =
                    TimeService.CorrectSavedTime(hero.HeroRecruitTimeFinish, TimeSpan.FromSeconds(row.TimeRecruit));
            }

            if (hero.HeroRecruitTimeFinish <= TimeService.CurrentTime)
            {
                hero.HeroRecruitState = MinerHeroRecruitState.available_to_recruit;
                hero.HeroRecruitNumber++;
            }
        }

        if (PlayerService.HeroService.IsHeroOwned(hero.HeroType))
        {
            hero.HeroRecruitState = MinerHeroRecruitState.done;
        }
        else if (row is not null && hero.HeroRecruitNumber >= RecruitRequire(row))
        {
            hero.HeroRecruitState = MinerHeroRecruitState.done_not_claim;
        }

        return previousState != (hero.HeroRecruitState, hero.HeroRecruitTimeFinish);
    }
}
