using System.Globalization;
using Ads;
using Cheat;
using QuestBase;
using Tracking;
using WorldLand.Message;

namespace WorldLand;

/// <summary>
/// The world land: a number of lands on which heroes live. They earn soul over time, and collecting it raises the
/// world's level.
/// </summary>
public sealed class WorldLandService : PlayerServiceBase<PlayerWorldLandCollection>, IUpdateRealTime
{
    private PlayerQuestBase? boundQuest;
    private float idleTimer;

    public WorldLandService()
        : base(Saved.WorldLandCollection)
    {
        Ads = new AdOffer(() => Collection.Ads, () => Config.AdConfig.MaxPerDay, SavePlayerCollection)
        {
            NoneLeftCode = LogicCode.WORLD_LAND_AD_REACHED_MAX_NUMBER,
        };
        ResetDaily(static saved => saved.NewDayTimeRefresh, static saved => saved.Ads.Reset());
        CorrectClockErrors(static saved => saved.AdBuff);

        // No message is published here: nothing can have subscribed before this constructor has run.
        AddIdleSoul();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    public WorldLandConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<WorldLandConfigData>();

    /// <summary>The ads that let the lands earn more soul for a while.</summary>
    public AdOffer Ads { get; }

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>Returns the state of a land, or null while it is locked.</summary>
    public PlayerLand? GetPlayerLand(int landId) => Collection.Lands.GetValueOrDefault(landId);

    public bool IsHaveLand(int landId) => Collection.Lands.ContainsKey(landId);

    /// <summary>Returns the highest number of an unlocked land.</summary>
    public int GetNewestLand() => Collection.Lands.Keys.DefaultIfEmpty(WorldLandConstant.LAND_ID_UNLOCK_DEFAULT).Max();

    /// <summary>Returns the land on which a hero lives, or null.</summary>
    public PlayerLand? GetLandOfHero(int heroId)
    {
        foreach (var land in Collection.Lands.Values)
        {
            if (land.IsInhabited && land.HeroBinding == heroId)
            {
                return land;
            }
        }

        return null;
    }

    public bool IsHeroEquippedInAnyLand(int heroId) => GetLandOfHero(heroId) is not null;

    /// <summary>Returns the price of a land's next level. For a locked land, that is level 1.</summary>
    public BigNumber GetLandEnhanceCost(int landId) =>
        Config.GetLandData(landId)?.GetEnhanceCost((GetPlayerLand(landId)?.Level ?? 0) + 1) ?? BigNumber.Zero;

    /// <summary>Returns the soul that a land earns in a round with a hero.</summary>
    public BigNumber CalculateIdleSoulOfLandPerRound(int landId, int landLevel, int heroId, bool haveBonusAds)
    {
        if (Config.GetLandData(landId) is not { } land || Config.GetHeroConfigData(heroId) is not { } hero)
        {
            return BigNumber.Zero;
        }

        var bonus = Config.AdConfig;
        var factor = 1 + hero.BonusRarity + (land.Class == hero.Class ? hero.BonusSameClass : 0) +
            (IsBuffPackBought() ? bonus.PackIdleSoulMultiplier : 0) + (haveBonusAds ? bonus.IdleSoulMultiplier : 0);
        return (land.IdleSoulBase + (land.IdleSoulUp * landLevel)) * factor;
    }

    /// <summary>
    /// Like <see cref="CalculateIdleSoulOfLandPerRound"/>, with the ad bonus only if it is active now.
    /// </summary>
    public BigNumber GetCurrentIdleSoulAddOfLand(int landId, int landLevel, int heroId) =>
        CalculateIdleSoulOfLandPerRound(landId, landLevel, heroId, GetEndTimeAdBuff() > TimeService.CurrentTime);

    /// <summary>Returns how much soul a land can hold.</summary>
    /// <param name="soulPerRound">The soul that the land earns in a round.</param>
    public BigNumber GetMaxStorage(BigNumber soulPerRound) =>
        soulPerRound * (WorldLandConstant.MAX_STORAGE_ROUND * (IsBuffPackBought() ? Config.AdConfig.PackMaxStorageMultiplier : 1));

    /// <summary>Whether a land holds as much soul as it can.</summary>
    public bool IsFull(PlayerLand land) => land.IsInhabited && land.IdleSoul.IsGreaterThanZero() &&
        land.IdleSoul >= GetMaxStorage(GetCurrentIdleSoulAddOfLand(land.LandId, land.Level, land.HeroBinding));

    public bool IsHaveAnyLandReachMaxIdleSoul()
    {
        foreach (var land in Collection.Lands.Values)
        {
            if (IsFull(land))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Returns the soul that can be collected from all lands together.</summary>
    public BigNumber GetAllIdleSoul()
    {
        var sum = BigNumber.Zero;
        foreach (var land in Collection.Lands.Values)
        {
            sum += land.IdleSoul;
        }

        return sum;
    }

    public int GetWorldLevel() => Collection.WorldLevel;

    public bool IsWorldInMaxLevel() => GetWorldLevel() >= Config.Levels.Count;

    /// <summary>
    /// Returns the experience within the world's level, and how much the next one takes; the same if there is none.
    /// </summary>
    public (int Exp, int Require) GetWorldExpByWorldMaxExp() =>
        (Collection.WorldExp, Config.GetWorldLevelData(GetWorldLevel() + 1)?.ExpRequire ?? Collection.WorldExp);

    public bool IsBuffPackBought() => Collection.PackBuffBought;

    /// <summary>Returns when the ad bonus ends, which lies in the past if it isn't active.</summary>
    public DateTime GetEndTimeAdBuff() => Collection.AdBuff.End;

    public ResultCode OnUnlockLand(int landId)
    {
        if (Config.GetLandData(landId) is null)
        {
            return MakeResult(LogicCode.WORLD_LAND_NOT_HAVE_LAND_DATA);
        }

        Collection.OnUnlockNewLand(landId);
        SavePlayerCollection();
        WorldMessenger.Pub(new UnlockNewLand(landId));
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Sends a hero to live on a land, from wherever that hero is now.</summary>
    /// <param name="heroId">The hero.</param>
    /// <param name="landId">The land.</param>
    /// <param name="swapsHeroes">
    /// Whether the two heroes swap their lands. Otherwise, the land that this hero leaves stays empty.
    /// </param>
    public ResultCode OnBindingHeroToLand(int heroId, int landId, bool swapsHeroes = false)
    {
        if (heroId == WorldLandConstant.HERO_BINDING_NONE)
        {
            return MakeResult(LogicCode.WORLD_LAND_HERO_IS_NOT_SELECTED);
        }

        if (!PlayerService.HeroService.IsHeroOwned(heroId))
        {
            return MakeResult(LogicCode.HERO_NOT_OWNED);
        }

        if (GetPlayerLand(landId) is not { } land)
        {
            return MakeResult(LogicCode.WORLD_LAND_LAND_NOT_UNLOCKED_YET);
        }

        if (GetLandOfHero(heroId) is { } previousLand)
        {
            previousLand.HeroBinding = swapsHeroes ? land.HeroBinding : WorldLandConstant.HERO_BINDING_NONE;
        }

        land.HeroBinding = heroId;
        SavePlayerCollection();
        WorldMessenger.Pub(default(LandBindingHero));
        FirebaseWorldLandTracker.LogLandChange(LandActionType.equip_hero, landId, heroId);
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Pays for the next level of a land, and raises it to that level.</summary>
    public ResultCode OnEnhanceLand(int landId)
    {
        var cost = GetLandEnhanceCost(landId);
        var land = GetPlayerLand(landId);
        var code = land is null ? LogicCode.WORLD_LAND_LAND_NOT_UNLOCKED_YET
            : land.Level >= WorldLandConstant.LAND_LEVEL_MAX ? LogicCode.WORLD_LAND_LAND_REACHED_MAX_LEVEL
            : Config.GetLandData(landId) is null ? LogicCode.WORLD_LAND_NOT_HAVE_LAND_DATA
            : !Money.IsHaveEnoughMoney(MoneyType.soul, cost) ? LogicCode.NOT_ENOUGH_RESOURCES
            : LogicCode.SUCCESS;
        if (code == LogicCode.SUCCESS)
        {
            Money.SubMoney(MoneyType.soul, cost, SpendSource.land_level_up, landId.ToString(CultureInfo.InvariantCulture));
            land!.Level++;
            SavePlayerCollection();
            WorldMessenger.Pub(new LandEnhanceMessage(landId));
            FirebaseWorldLandTracker.LogLandChange(LandActionType.level_up, landId, WorldLandConstant.HERO_BINDING_NONE);
        }

        return MakeResult(code);
    }

    /// <summary>Collects the soul of one land.</summary>
    public ResultCode OnClaimIdleRewardOneLand(int landId)
    {
        if (GetPlayerLand(landId) is not { } land)
        {
            return MakeResult(LogicCode.WORLD_LAND_LAND_NOT_UNLOCKED_YET);
        }

        var code = CollectSoul([land], landId.ToString(CultureInfo.InvariantCulture));
        if (code.LogicCode == LogicCode.SUCCESS)
        {
            WorldMessenger.Pub(new ClaimLand(landId));
        }

        return code;
    }

    /// <summary>Collects the soul of all lands.</summary>
    public ResultCode OnClaimIdleRewardAll()
    {
        var code = CollectSoul(Collection.Lands.Values, "-1");
        if (code.LogicCode == LogicCode.SUCCESS)
        {
            WorldMessenger.Pub(default(ClaimAllLand));
        }

        return code;
    }

    /// <summary>Shows an ad. If it is watched, the lands earn more soul for a while.</summary>
    /// <param name="onFinish">Called with whether the ad was watched.</param>
    public void OnWatchAdGetBuff(Action<bool> onFinish) => Ads.Watch(AdPlacementType.land, isWatched =>
    {
        if (isWatched)
        {
            var now = TimeService.CurrentTime;
            var buffEnd = GetEndTimeAdBuff();
            Collection.AdBuff.End = (buffEnd > now ? buffEnd : now).AddSeconds(Config.AdConfig.TimePerAd);
            SavePlayerCollection();
        }

        onFinish(isWatched);
    });

    /// <summary>
    /// Activates the permanent bonus of the world land's pack. Returns false if the player has it already.
    /// </summary>
    public bool OnPurchasePackBuff()
    {
        if (IsBuffPackBought())
        {
            return false;
        }

        Collection.PackBuffBought = true;
        SavePlayerCollection();
        WorldMessenger.Pub(default(WorldLandPackBought));
        return true;
    }

    /// <summary>Returns the current quest of the world land. After the last one, its BaseQuest is null.</summary>
    public PlayerQuestBase GetWorldQuest()
    {
        var quest = Collection.WorldQuest;

        // The quest begins to count its progress here and not in the constructor, as its condition asks for this
        // service.
        if (quest.BaseQuest is null && Config.GetWorldQuestData(quest.QuestId) is { } row)
        {
            QuestHelper.Bind(quest, row.QuestData, _ => SavePlayerCollection());
            boundQuest = quest;
        }

        return quest;
    }

    /// <summary>Gives the reward of the current quest, and begins the next one.</summary>
    public ResultCode ClaimWorldQuest()
    {
        var quest = GetWorldQuest();
        if (quest.BaseQuest is null || quest.QuestProgress < quest.BaseQuest.QuestData.RequireNumber)
        {
            return MakeResult(LogicCode.WORLD_LAND_QUEST_IS_NOT_FINISH);
        }

        var reward = Config.GetWorldQuestData(quest.QuestId)!.Reward;
        var source = quest.QuestId.ToString(CultureInfo.InvariantCulture);
        quest.ToQuestState(QuestState.done);
        quest.InitData(quest.QuestId + 1, questProgress: 0, QuestState.doing);
        SavePlayerCollection();
        return ResourceService.Give([reward], EarnSource.land_quest, source, ResourceFromType.normal);
    }

    /// <summary>
    /// Adds the soul that the lands have earned since the last call, and publishes which lands changed.
    /// </summary>
    public void CalculateAddIdleSoulReward()
    {
        var changedLandIds = AddIdleSoul();
        if (changedLandIds.Count > 0)
        {
            WorldMessenger.Pub(new LandUpdateIdleSoul(changedLandIds));
        }
    }

    /// <summary>Adds world experience, and returns the rewards of the levels that were reached.</summary>
    public IReadOnlyList<ResourceItem> OnReceiveWorldExp(int worldExpAdd)
    {
        if (IsWorldInMaxLevel())
        {
            SavePlayerCollection();
            return [];
        }

        var exp = (long)Collection.WorldExp + worldExpAdd;
        List<ResourceItem> rewards = [];
        while (Config.GetWorldLevelData(Collection.WorldLevel + 1) is { } nextLevel && exp >= nextLevel.ExpRequire)
        {
            rewards.Add(nextLevel.Reward);
            exp -= nextLevel.ExpRequire;
            Collection.WorldLevel++;
        }

        Collection.WorldExp = (int)Math.Min(exp, int.MaxValue);
        SavePlayerCollection();
        var givenRewards = ResourceService.Give(rewards, EarnSource.world_level_up, "", ResourceFromType.normal).Rewards;
        WorldMessenger.Pub(default(WorldExpReceive));
        if (rewards.Count > 0)
        {
            FirebaseWorldLandTracker.LogLandWorld(Collection.WorldLevel);
        }

        return givenRewards;
    }

    /// <summary>Unlocks all lands and sets their level, for developers.</summary>
    public void CheatUnlockAllLand(int level = WorldLandConstant.LAND_LEVEL_MAX)
    {
        CheatException.ThrowIfOutside(level, 0, WorldLandConstant.LAND_LEVEL_MAX, "The level of a land");
        foreach (var land in Config.Lands)
        {
            Collection.OnUnlockNewLand(land.LandId);
            Collection.Lands[land.LandId].Level = level;
        }

        SavePlayerCollection();
    }

    /// <summary>Adds the soul that the lands would earn in this time, for developers.</summary>
    public void CheatTime(TimeSpan time)
    {
        Collection.LastTimeUpdateIdleSoul -= time;
        CalculateAddIdleSoulReward();
    }

    void IUpdateRealTime.UpdateRealTime(float dt)
    {
        idleTimer += dt;
        if (idleTimer >= WorldLandConstant.IDLE_REWARD_TIME_LOOP)
        {
            idleTimer = 0;
            CalculateAddIdleSoulReward();
        }
    }

    protected override PlayerWorldLandCollection CreatePlayerCollection()
    {
        var collection = new PlayerWorldLandCollection();
        collection.OnUnlockNewLand(WorldLandConstant.LAND_ID_UNLOCK_DEFAULT);
        return collection;
    }

    /// <summary>
    /// Lets the quest of this save count its progress, in place of the quest of the save that was loaded before.
    /// </summary>
    protected override void UpdateDerivedValues()
    {
        if (boundQuest != Collection.WorldQuest)
        {
            boundQuest?.ChangeBaseQuest(null);
            GetWorldQuest();
        }
    }

    private static int CountRounds(double seconds) => (int)Math.Min(seconds / WorldLandConstant.IDLE_REWARD_TIME_LOOP, int.MaxValue);

    /// <summary>
    /// Adds the soul that the lands have earned since the last call, and returns which lands have changed. The time
    /// with the ad bonus and the time without it are counted separately.
    /// </summary>
    private List<int> AddIdleSoul()
    {
        var now = TimeService.CurrentTime;
        if (Collection.LastTimeUpdateIdleSoul > now && TimeService.IsClockWrong)
        {
            return [];
        }

        var elapsedSeconds = Math.Max(0, (now - Collection.LastTimeUpdateIdleSoul).TotalSeconds);
        var buffEnd = GetEndTimeAdBuff();
        var buffedSeconds = Math.Clamp((buffEnd - Collection.LastTimeUpdateIdleSoul).TotalSeconds, 0, elapsedSeconds);

        // When the ad bonus ends, lands can hold less, and some may be full from now on. All count as changed then.
        var isBuffOver = buffEnd > Collection.LastTimeUpdateIdleSoul && buffEnd <= now;
        var rounds = CountRounds(elapsedSeconds);
        var buffedRounds = Math.Min(CountRounds(buffedSeconds + (WorldLandConstant.IDLE_REWARD_TIME_LOOP / 2)), rounds);

        // The time of an unfinished round counts for the next call.
        Collection.LastTimeUpdateIdleSoul = now.AddSeconds(-(elapsedSeconds % WorldLandConstant.IDLE_REWARD_TIME_LOOP));
        List<int> changedLandIds = [];
        foreach (var land in Collection.Lands.Values)
        {
            // A land that holds more than it could without the bonus keeps its soul. The operator | in place of ||
            // makes sure that both parts of the time are added, even if the first one has changed the land already.
            if (land.IsInhabited &&
                (TryAddSoul(land, haveBonusAds: true, buffedRounds) |
                    TryAddSoul(land, haveBonusAds: false, rounds - buffedRounds) | isBuffOver))
            {
                changedLandIds.Add(land.LandId);
            }
        }

        if (changedLandIds.Count > 0)
        {
            SavePlayerCollection();
        }

        return changedLandIds;
    }

    private bool TryAddSoul(PlayerLand land, bool haveBonusAds, int rounds)
    {
        var soulPerRound = CalculateIdleSoulOfLandPerRound(land.LandId, land.Level, land.HeroBinding, haveBonusAds);
        var capacity = GetMaxStorage(soulPerRound);
        if (rounds <= 0 || land.IdleSoul >= capacity)
        {
            return false;
        }

        var newSoul = land.IdleSoul + (soulPerRound * rounds);
        land.IdleSoul = newSoul > capacity ? capacity : newSoul;
        return true;
    }

    private ResultCode CollectSoul(IReadOnlyCollection<PlayerLand> lands, string source)
    {
        var soul = BigNumber.Zero;
        foreach (var land in lands)
        {
            soul += land.IdleSoul;
        }

        if (!soul.IsGreaterThanZero())
        {
            return MakeResult(LogicCode.WORLD_LAND_NOT_HAVE_SOUL_TO_COLLECT);
        }

        foreach (var land in lands)
        {
            land.IdleSoul = BigNumber.Zero;
        }

        var reward = new ResourceItem(ResourceType.money, (int)MoneyType.soul, soul);
        var exp = (soul / WorldLandConstant.SOUL_CONVERT_MULTIPLIER).GetValueInInteger();
        ResourceService.Add(reward, EarnSource.idle_land, source, ResourceFromType.normal);
        return new WorldLandRewardMessage(reward, exp, OnReceiveWorldExp(exp));
    }
}
