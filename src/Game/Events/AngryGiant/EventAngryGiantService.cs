using Ads;
using Cheat;
using Events;
using Notification;
using ServerAdminDatabase;
using Tracking;

namespace EventAngryGiant;

/// <summary>
/// The Angry Giant event, in seasons of a week. The player fights the giant for trophies and candy, and competes with
/// nine bots for a position in the ranking.
/// </summary>
public sealed class EventAngryGiantService : PlayerServiceBase<PlayerEventAngryGiantCollection>, IEventType
{
    public const int DEFAULT_LEVEL = 1;

    private const int BOT_NUMBER_PER_TYPE = 3;
    private const int SHOP_DAILY_ITEM_NUMBER = 10;
    private const int BotNameCount = 30;
    private const MoneyType KeyType = MoneyType.event_angry_giant_key;

    private readonly EventAngryGiantConfigData data = Singleton.Of<LoadResourceService>().LoadCsv<EventAngryGiantConfigData>();

    public EventAngryGiantService()
        : base(Saved.EventAngryGiantCollection)
    {
        KeyAds = new AdOffer(() => Collection.KeyAds, () => Config.MaxAdReset, SavePlayerCollection)
        {
            NoneLeftCode = LogicCode.EVENT_ANGRY_GIANT_WATCH_AD_ALREADY_MAX,
        };
        ShopAds = new AdOffer(() => Collection.ShopAds, () => Config.NumberRefreshShopByAd, SavePlayerCollection)
        {
            NoneLeftCode = LogicCode.EVENT_ANGRY_GIANT_MAX_TIME_REFRESH_SHOP,
        };
        ResetDaily(static saved => saved.TimeRefresh, OnNewDay);
    }

    public EventType GetEventType => EventType.event_angry_giant;

    public EventAngryGiantConfigCsv Config => data.Config;

    /// <summary>The ads that give a key each.</summary>
    public AdOffer KeyAds { get; }

    /// <summary>The ads that refresh the items of the event's shop.</summary>
    public AdOffer ShopAds { get; }

    public int BattleLevel => Collection.Level;

    public EventAngryGiantRankType Rank => Collection.Rank;

    public int Trophy => Collection.Trophy;

    public bool IsPurchaseSpecialPack => Collection.IsPurchaseSpecialPack;

    public IReadOnlyList<PlayerEventAngryGiantShopItem> ShopItems => Collection.ShopDailyItems;

    public static TimeSpan RemainTimeToRefreshDay => TimeService.GetTimeRemainEndOfDay;

    private static MoneyService Money => PlayerService.MoneyService;

    private EventTime? Schedule => PlayerService.EventService.GetEventTime(GetEventType);

    private int MaxKeyReset => Config.MaxKeyReset + (IsPurchaseSpecialPack ? Config.BonusKey : 0);

    private int MaxNumberShopRefreshFree => Config.NumberRefreshShopFree + (IsPurchaseSpecialPack ? Config.BonusRefreshShop : 0);

    /// <summary>
    /// Opens the event, or tells the player why that isn't possible. Everything that leads to the event has to call
    /// this, because the result of a season that has ended is shown first.
    /// </summary>
    /// <param name="args">The arguments for the event's modal.</param>
    /// <returns>Whether the event itself opens.</returns>
    public static bool Enter(params object[] args)
    {
        var message = PlayerService.EventService.EventAngryGiantService.OnEnterEventCalculate();
        if (message.LogicCode is LogicCode.SUCCESS or LogicCode.EVENT_ANGRY_GIANT_SEASON_ENDED)
        {
            Open(message, args: args).Forget();
        }
        else
        {
            UIService.ShowLogicCodePopup(message.LogicCode);
        }

        return message.LogicCode == LogicCode.SUCCESS;
    }

    /// <summary>Returns the rank after a promotion or demotion.</summary>
    public static EventAngryGiantRankType GetNextRank(EventAngryGiantRankType rank, EventAngryGiantPromotion promotion)
    {
        var rankChange = promotion switch
        {
            EventAngryGiantPromotion.promote => 1,
            EventAngryGiantPromotion.demote => -1,
            _ => 0,
        };
        return (EventAngryGiantRankType)Math.Clamp((int)rank + rankChange, 0, (int)EventAngryGiantRankType.diamond);
    }

    /// <summary>Opens the event again after a fight, during which the season may have ended.</summary>
    public static Task ReopenAfterFight() =>
        Open(PlayerService.EventService.EventAngryGiantService.OnEnterEventCalculate(), playAnimation: false);

    /// <summary>Opens the event's modal. If a season has ended, its result is shown first.</summary>
    public static async Task Open(EventAngryGiantEnterModeMessage message, bool playAnimation = true, params object[] args)
    {
        if (message.LogicCode == LogicCode.EVENT_ANGRY_GIANT_SEASON_ENDED)
        {
            await UIService.OpenModalAsync(
                ModalType.modal_event_angry_end_season, closeWhenClickOnBackDrop: false, args: [message, .. args]);
            return;
        }

        await UIService.OpenModalAsync(ModalType.modal_event_angry_giant, playAnimation, args: args);
        UIService.ShowRewards(message.Rewards, checkCondition: true, useActivity: false);
    }

    /// <summary>
    /// Returns whether the player can enter. If the season has ended since the last call, first gives its rewards, sets
    /// the player's rank, and begins the next season.
    /// </summary>
    public EventAngryGiantEnterModeMessage OnEnterEventCalculate()
    {
        var result = new EventAngryGiantEnterModeMessage();
        if (!UtilityGame.CheckInternetConnection())
        {
            return result.WithLogicCode(LogicCode.NEED_CONNECT_INTERNET);
        }

        if (Schedule is not { } schedule)
        {
            return result.WithLogicCode(LogicCode.EVENT_TIMES_NOT_HAVE_DATA);
        }

        if (!schedule.IsActive || TimeService.CurrentTime < schedule.FirstSeason)
        {
            return result.WithLogicCode(schedule.IsActive ? LogicCode.EVENT_NOT_OPENED_YET : LogicCode.EVENT_NOT_ACTIVE);
        }

        if (Collection.SeasonStartTime == schedule.StartTime)
        {
            return result;
        }

        var previousSeason = Collection;
        ReplaceCollection(previousSeason.SwitchTo(schedule.StartTime));
        var passedSeasons = (int)Math.Round((schedule.StartTime - previousSeason.SeasonStartTime).TotalSeconds / schedule.SeasonDuration);
        if (Collection.BotPlayers.Count > 0)
        {
            // This season had begun before. Only a wrong clock had ended it, so the player continues with its progress.
            return result;
        }

        // A player who has never played has no result to see, nor has one whose clock has gone back.
        if (previousSeason.BotPlayers.Count == 0 || passedSeasons < 1)
        {
            BeginSeason(previousSeason.Rank, schedule);
            return result;
        }

        var (position, positionData) = (previousSeason.GetPlayerRankPosition(), GiveRankRewards(previousSeason));

        // The last season was of an earlier schedule: its rewards are given, but the ranks start again.
        if (previousSeason.SeasonStartTime < schedule.FirstSeason.Date)
        {
            BeginSeason(EventAngryGiantRankType.tin, schedule);
            return new EventAngryGiantEnterModeMessage { Rewards = positionData.Rewards };
        }

        // Each season that the player has missed costs one rank.
        var newRank = (EventAngryGiantRankType)Math.Max(
            (int)GetNextRank(previousSeason.Rank, positionData.Promotion) - (passedSeasons - 1), 0);
        BeginSeason(newRank, schedule);
        return new EventAngryGiantEnterModeMessage
        {
            RankNumber = position,
            OldRank = previousSeason.Rank,
            NewRank = newRank,
            Rewards = positionData.Rewards,
        }.WithLogicCode(LogicCode.EVENT_ANGRY_GIANT_SEASON_ENDED);
    }

    /// <summary>Returns the ranking of today.</summary>
    public IReadOnlyList<PlayerEventAngryGiantBot> GetRankingPlayers() => Schedule is { } schedule
        ? Collection.GetAllPlayerRanking(schedule.GetCurrentDayInCurrentSeason(), schedule.GetSeasonDurationByDays())
        : Collection.GetAllPlayerRanking(0, 1);

    /// <summary>Returns the rewards and the promotion for a position in the player's rank.</summary>
    public AngryGiantRankPositionCsv GetRankPositionData(int position) => data.GetRankPositionData(Rank, position);

    /// <summary>Returns the giant on the player's level.</summary>
    public AngryGiantBattleLevelCsv GetBattleLevelData() => data.GetBattleLevelData(Rank, BattleLevel);

    /// <summary>Returns whether the player has a key for a fight. The key is taken at the end of the fight.</summary>
    public static ResultCode EnterBattleByKey() => new ResultCode().WithLogicCode(
        !UtilityGame.CheckInternetConnection() ? LogicCode.NEED_CONNECT_INTERNET
        : Money.IsHaveEnoughMoney(KeyType, 1) ? LogicCode.SUCCESS
        : LogicCode.NOT_ENOUGH_RESOURCES);

    /// <summary>Shows an ad that gives a key.</summary>
    /// <param name="callback">Called with whether the player has got the key.</param>
    public void WatchAdToGetKey(Action<bool> callback) => KeyAds.Watch(AdPlacementType.angry_giant_event_enter_battle, isWatched =>
    {
        if (isWatched)
        {
            ResourceService.Add(MakeMoneyItem(KeyType, 1), EarnSource.angry_giant_event, "watch_ad", ResourceFromType.ads);
        }

        callback(isWatched);
    });

    /// <summary>
    /// Gives the rewards of a fight that has ended, and takes its key. Call this before you show the rewards.
    /// </summary>
    /// <returns>The rewards.</returns>
    public IReadOnlyList<ResourceItem> OnBattleEnd(bool isWon)
    {
        var row = data.GetBattleLevelData(Rank, isWon ? BattleLevel : BattleLevel - 1);
        List<ResourceItem> rewards = [MakeMoneyItem(MoneyType.trophy, row.TrophyReward), .. row.Rewards.Select(AddPackBonus)];
        if (Money.IsHaveEnoughMoney(KeyType, 1))
        {
            Money.SubMoney(KeyType, new BigNumber(UnitType.normal, 1), SpendSource.angry_giant_battle, "");
        }

        Collection.Level += isWon ? 1 : 0;
        ResourceService.AddAll(rewards, EarnSource.angry_giant_event, isWon ? "battle_win" : "battle_lose", ResourceFromType.normal);
        SavePlayerCollection();
        return rewards;
    }

    /// <summary>Adds trophies to those of the season.</summary>
    public void AddTrophy(int value)
    {
        Collection.Trophy += value;
        SavePlayerCollection();
    }

    /// <summary>Returns whether the next refresh of the shop is free, takes an ad, or isn't possible today.</summary>
    public RefreshShopType GetRefreshShopType() =>
        Collection.ShopRefreshItemNumber < MaxNumberShopRefreshFree ? RefreshShopType.Free
        : ShopAds.CanWatch ? RefreshShopType.Ad
        : RefreshShopType.None;

    /// <summary>Replaces all items of the shop by new ones.</summary>
    /// <param name="callback">Called with the result, but not if an ad failed: the player knows that already.</param>
    public void OnShopRefreshDailyItems(Action<ResultCode> callback)
    {
        if (!UtilityGame.CheckInternetConnection())
        {
            callback(new ResultCode().WithLogicCode(LogicCode.NEED_CONNECT_INTERNET));
            return;
        }

        switch (GetRefreshShopType())
        {
            case RefreshShopType.Free:
                Collection.ShopRefreshItemNumber++;
                Refresh();
                break;
            case RefreshShopType.Ad:
                ShopAds.Watch(AdPlacementType.angry_giant_refresh_shop, isWatched =>
                {
                    if (isWatched)
                    {
                        Refresh();
                    }
                });
                break;
            default:
                callback(new ResultCode().WithLogicCode(LogicCode.EVENT_ANGRY_GIANT_MAX_TIME_REFRESH_SHOP));
                break;
        }

        void Refresh()
        {
            FillShop();
            SavePlayerCollection();
            callback(new ResultCode().WithLogicCode(LogicCode.SUCCESS));
        }
    }

    /// <summary>Buys the item in a slot of the shop.</summary>
    public ResultCode OnShopDailyItemPurchase(int itemSlot)
    {
        var item = Collection.ShopDailyItems.Find(item => item.ItemSlot == itemSlot);
        var code = !UtilityGame.CheckInternetConnection() ? LogicCode.NEED_CONNECT_INTERNET
            : item is null ? LogicCode.EVENT_ANGRY_GIANT_SHOP_ITEM_DAILY_NOT_HAVE
            : item.IsSold ? LogicCode.EVENT_ANGRY_GIANT_SHOP_ITEM_DAILY_ALREADY_SOLD
            : !Money.IsHaveEnoughMoney(MoneyType.candy, item.CandyCost) ? LogicCode.NOT_ENOUGH_RESOURCES
            : LogicCode.SUCCESS;
        if (code == LogicCode.SUCCESS)
        {
            item!.IsSold = true;
            return BuyWithCandy(item.ItemSelling, item.CandyCost, $"{item.ItemSelling.ResourceType}-{item.ItemSelling.ResourceId}");
        }

        return MakeResult(code);
    }

    /// <summary>Buys the hero of the shop for candy.</summary>
    public ResultCode OnBuyHero()
    {
        var code = PlayerService.HeroService.IsHeroOwned(Config.HeroId) ? LogicCode.FAILED
            : !Money.IsHaveEnoughMoney(MoneyType.candy, Config.HeroCost) ? LogicCode.NOT_ENOUGH_RESOURCES
            : LogicCode.SUCCESS;
        if (code == LogicCode.SUCCESS)
        {
            return BuyWithCandy(new ResourceItem(ResourceType.hero, Config.HeroId, 1), Config.HeroCost, $"{Config.HeroId}");
        }

        return MakeResult(code);
    }

    /// <summary>
    /// Activates the permanent bonuses of the special pack. Returns false if the player has it already.
    /// </summary>
    public bool OnPurchaseSpecialPack()
    {
        if (IsPurchaseSpecialPack)
        {
            return false;
        }

        Collection.IsPurchaseSpecialPack = true;
        SavePlayerCollection();
        var isGiven = ResourceService.Add(MakeMoneyItem(KeyType, Config.BonusKey), EarnSource.shop, "", ResourceFromType.iap);
        WorldMessenger.Pub(default(AngryGiantPackBought));
        return isGiven;
    }

    public ShowNotificationType GetShowNotificationType() =>
        !PlayerService.EventService.IsEventOpen(GetEventType) ? ShowNotificationType.none
        : Money.IsHaveEnoughMoney(KeyType, 1) ? ShowNotificationType.dot
        : KeyAds.CanWatch ? ShowNotificationType.ad
        : ShowNotificationType.none;

    public void CheatSetRankAndLevel(EventAngryGiantRankType rank, int level)
    {
        CheatException.ThrowIfOutside(level, DEFAULT_LEVEL, 1000, "The level");
        (Collection.Rank, Collection.Level) = (rank, level);
        SavePlayerCollection();
    }

    public void CheatSetTrophy(int trophy)
    {
        CheatException.ThrowIfOutside(trophy, 0, 1_000_000, "The number of trophies");
        Collection.Trophy = trophy;
        SavePlayerCollection();
    }

    public void CheatReRollBotTrophy()
    {
        GenerateBots(Schedule ?? throw new CheatException("There is no season"));
        SavePlayerCollection();
    }

    private static ResourceItem MakeMoneyItem(MoneyType money, int amount) => new(ResourceType.money, (int)money, amount);

    private ResourceItem AddPackBonus(ResourceItem reward) =>
        IsPurchaseSpecialPack && reward is { ResourceType: ResourceType.money, ResourceId: (int)MoneyType.candy }
            ? MakeMoneyItem(MoneyType.candy, (int)(reward.ResourceBigNumber.GetValueInInteger() * Config.BonusCandyBattle))
            : reward;

    private void OnNewDay(PlayerEventAngryGiantCollection collection)
    {
        collection.KeyAds.Reset();
        collection.ShopAds.Reset();
        collection.ShopRefreshItemNumber = 0;
        if (!Money.IsHaveEnoughMoney(KeyType, MaxKeyReset))
        {
            Money.SetMoney(KeyType, new BigNumber(UnitType.normal, MaxKeyReset));
        }

        FillShop();
    }

    private AngryGiantRankPositionCsv GiveRankRewards(PlayerEventAngryGiantCollection season)
    {
        var positionData = data.GetRankPositionData(season.Rank, season.GetPlayerRankPosition());
        if (!season.IsRankRewardGiven)
        {
            season.IsRankRewardGiven = true;
            ResourceService.AddAll(positionData.Rewards, EarnSource.angry_giant_event, "rank_reward", ResourceFromType.normal);
        }

        return positionData;
    }

    private void BeginSeason(EventAngryGiantRankType rank, EventTime schedule)
    {
        Collection.Rank = rank;
        GenerateBots(schedule);
        FillShop();
        SavePlayerCollection();
    }

    // The trophies that the bots have at the end of the season are chosen at its start.
    private void GenerateBots(EventTime schedule)
    {
        var random = Game.Current.Random;
        var days = schedule.GetSeasonDurationByDays();
        var names = Enumerable.Range(1, BotNameCount)
            .Select(static number => Text($"neighbour_name_{number}"))
            .Where(static name => name != PlayerService.PlayerAuthService.GetPlayerName()).ToArray();
        random.Shuffle(names);
        Collection.BotPlayers.Clear();
        foreach (var fightCount in data.GetPlayTimes(Rank).SelectMany(fights => Enumerable.Repeat(fights * days, BOT_NUMBER_PER_TYPE)))
        {
            var wonFights = Enumerable.Range(0, fightCount).Count(_ => random.Next(2) == 0);
            Collection.BotPlayers.Add(new PlayerEventAngryGiantBot
            {
                BotName = names[Collection.BotPlayers.Count],
                TotalTrophy = data.GetBotTotalTrophyOfRank(Rank, wonFights, fightCount - wonFights),
            });
        }
    }

    // If the table asks for a random item, it is picked now, so that the player sees it before paying.
    private void FillShop()
    {
        Collection.ShopDailyItems.Clear();
        for (var slot = 0; slot < SHOP_DAILY_ITEM_NUMBER; slot++)
        {
            var row = Game.Current.Random.PickWeighted(data.ShopRewards, static row => row.Rate);
            Collection.ShopDailyItems.Add(new PlayerEventAngryGiantShopItem
            {
                ItemSlot = slot,
                ItemSelling = row.Reward.ResourceType == ResourceType.item_random
                    ? ResourceService.VerifyOneRandomItem(row.Reward)
                    : row.Reward,
                IsSold = false,
                CandyCost = row.CandyCost,
            });
        }
    }

    private ResultCode BuyWithCandy(ResourceItem item, int cost, string id)
    {
        Money.SubMoney(MoneyType.candy, new BigNumber(UnitType.normal, cost), SpendSource.angry_giant_shop, id);
        SavePlayerCollection();
        return ResourceService.Give([item], EarnSource.angry_giant_event_shop, "", ResourceFromType.normal);
    }
}
