using System.Globalization;
using Ads;
using Cheat;
using QuestBase;
using Tracking;
using WorldLand.Message;

namespace WorldLand;

/// <summary>The lands in the clouds: heroes live there, soul gathers, and what is harvested lets the world grow.</summary>
public sealed class WorldLandService : PlayerServiceBase<PlayerWorldLandCollection>, IUpdateRealTime
{
    private PlayerQuestBase? bound;
    private float idleTimer;

    public WorldLandService()
        : base(Saved.WorldLandCollection)
    {
        Ads = new AdOffer(() => Collection.Ads, () => Config.AdConfig.MaxPerDay, SavePlayerCollection)
        {
            NoneLeftCode = LogicCode.WORLD_LAND_AD_REACHED_MAX_NUMBER,
        };
        EachDay(static lands => lands.NewDayTimeRefresh, static lands => lands.Ads.Reset());
        KeepGoing(static lands => lands.AdBuff);

        // Nobody can hear of it yet: all who listen ask for this service first.
        GatherIdleSoul();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    public WorldLandConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<WorldLandConfigData>();

    /// <summary>The ads for which the lands make more soul.</summary>
    public AdOffer Ads { get; }

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>A land, or none as long as it is not the player's.</summary>
    public PlayerLand? GetPlayerLand(int landId) => Collection.Lands.GetValueOrDefault(landId);

    public bool IsHaveLand(int landId) => Collection.Lands.ContainsKey(landId);

    /// <summary>The farthest land that is open.</summary>
    public int GetNewestLand() => Collection.Lands.Keys.DefaultIfEmpty(WorldLandConstant.LAND_ID_UNLOCK_DEFAULT).Max();

    /// <summary>The land on which a hero lives, or none.</summary>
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

    /// <summary>What the next level of a land costs; of one that is closed, the first.</summary>
    public BigNumber GetLandEnhanceCost(int landId) =>
        Config.GetLandData(landId)?.GetEnhanceCost((GetPlayerLand(landId)?.Level ?? 0) + 1) ?? BigNumber.Zero;

    /// <summary>The soul that a land makes in a round with a hero.</summary>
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

    /// <summary>The same, as things stand now.</summary>
    public BigNumber GetCurrentIdleSoulAddOfLand(int landId, int landLevel, int heroId) =>
        CalculateIdleSoulOfLandPerRound(landId, landLevel, heroId, GetEndTimeAdBuff() > TimeService.CurrentTime);

    /// <summary>How much fits on a land that makes so much in a round.</summary>
    public BigNumber GetMaxStorage(BigNumber perRound) =>
        perRound * (WorldLandConstant.MAX_STORAGE_ROUND * (IsBuffPackBought() ? Config.AdConfig.PackMaxStorageMultiplier : 1));

    /// <summary>Whether a land holds all that fits there.</summary>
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

    /// <summary>The soul that waits on all lands.</summary>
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

    /// <summary>The experience within the level, and how much leads to the next.</summary>
    public (int Exp, int Require) GetWorldExpByWorldMaxExp() =>
        (Collection.WorldExp, Config.GetWorldLevelData(GetWorldLevel() + 1)?.ExpRequire ?? Collection.WorldExp);

    public bool IsBuffPackBought() => Collection.PackBuffBought;

    /// <summary>Until when the lands make more soul for ads. What a wrong clock made longer is cut.</summary>
    public DateTime GetEndTimeAdBuff() => Collection.AdBuff.End;

    /// <summary>Opens a land.</summary>
    public ResultCode OnUnlockLand(int landId)
    {
        if (Config.GetLandData(landId) is null)
        {
            return Code(LogicCode.WORLD_LAND_NOT_HAVE_LAND_DATA);
        }

        Collection.OnUnlockNewLand(landId);
        SavePlayerCollection();
        WorldMessenger.Pub(new UnlockNewLand(landId));
        return Code(LogicCode.SUCCESS);
    }

    /// <summary>Sends a hero to live on a land, from wherever that hero is now.</summary>
    /// <param name="heroId">The hero.</param>
    /// <param name="landId">The land.</param>
    /// <param name="swaps">Whether whoever lives there goes where this hero came from. Otherwise that land is empty then.</param>
    public ResultCode OnBindingHeroToLand(int heroId, int landId, bool swaps = false)
    {
        if (heroId == WorldLandConstant.HERO_BINDING_NONE)
        {
            return Code(LogicCode.WORLD_LAND_HERO_IS_NOT_SELECTED);
        }

        if (!PlayerService.HeroService.IsHeroOwned(heroId))
        {
            return Code(LogicCode.HERO_NOT_OWNED);
        }

        if (GetPlayerLand(landId) is not { } land)
        {
            return Code(LogicCode.WORLD_LAND_LAND_NOT_UNLOCKED_YET);
        }

        if (GetLandOfHero(heroId) is { } before)
        {
            before.HeroBinding = swaps ? land.HeroBinding : WorldLandConstant.HERO_BINDING_NONE;
        }

        land.HeroBinding = heroId;
        SavePlayerCollection();
        WorldMessenger.Pub(default(LandBindingHero));
        FirebaseWorldLandTracker.LogLandChange(LandActionType.equip_hero, landId, heroId);
        return Code(LogicCode.SUCCESS);
    }

    /// <summary>Raises a land by a level.</summary>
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

        return Code(code);
    }

    /// <summary>Harvests one land.</summary>
    public ResultCode OnClaimIdleRewardOneLand(int landId)
    {
        if (GetPlayerLand(landId) is not { } land)
        {
            return Code(LogicCode.WORLD_LAND_LAND_NOT_UNLOCKED_YET);
        }

        var code = Harvest([land], landId.ToString(CultureInfo.InvariantCulture));
        if (code.LogicCode == LogicCode.SUCCESS)
        {
            WorldMessenger.Pub(new ClaimLand(landId));
        }

        return code;
    }

    /// <summary>Harvests all lands.</summary>
    public ResultCode OnClaimIdleRewardAll()
    {
        var code = Harvest(Collection.Lands.Values, "-1");
        if (code.LogicCode == LogicCode.SUCCESS)
        {
            WorldMessenger.Pub(default(ClaimAllLand));
        }

        return code;
    }

    /// <summary>Shows an ad, and lets the lands make more soul for a while once it was watched.</summary>
    /// <param name="onFinish">Hears whether they do.</param>
    public void OnWatchAdGetBuff(Action<bool> onFinish) => Ads.Watch(AdPlacementType.land, isWatched =>
    {
        if (isWatched)
        {
            var from = TimeService.CurrentTime;
            var end = GetEndTimeAdBuff();
            Collection.AdBuff.End = (end > from ? end : from).AddSeconds(Config.AdConfig.TimePerAd);
            SavePlayerCollection();
        }

        onFinish(isWatched);
    });

    /// <summary>Gives what the pack adds, for good. False for who has it already.</summary>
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

    /// <summary>The present quest of the lands. Behind the last one, nothing counts for it.</summary>
    public PlayerQuestBase GetWorldQuest()
    {
        var quest = Collection.WorldQuest;

        // Not while this service is made: what counts for the quest asks for it.
        if (quest.BaseQuest is null && Config.GetWorldQuestData(quest.QuestId) is { } row)
        {
            QuestHelper.Bind(quest, row.QuestData, _ => SavePlayerCollection());
            bound = quest;
        }

        return quest;
    }

    /// <summary>Pays the present quest, and begins the next.</summary>
    public ResultCode ClaimWorldQuest()
    {
        var quest = GetWorldQuest();
        if (quest.BaseQuest is null || quest.QuestProgress < quest.BaseQuest.QuestData.RequireNumber)
        {
            return Code(LogicCode.WORLD_LAND_QUEST_IS_NOT_FINISH);
        }

        var reward = Config.GetWorldQuestData(quest.QuestId)!.Reward;
        var source = quest.QuestId.ToString(CultureInfo.InvariantCulture);
        quest.ToQuestState(QuestState.done);
        quest.InitData(quest.QuestId + 1, questProgress: 0, QuestState.doing);
        SavePlayerCollection();
        return ResourceService.Give([reward], EarnSource.land_quest, source, ResourceFromType.normal);
    }

    /// <summary>Pays the soul of the time since it was last paid.</summary>
    public void CalculateAddIdleSoulReward()
    {
        var changed = GatherIdleSoul();
        if (changed.Count > 0)
        {
            WorldMessenger.Pub(new LandUpdateIdleSoul(changed));
        }
    }

    /// <summary>Lets the world grow, and answers what its new levels have paid.</summary>
    public IReadOnlyList<ResourceItem> OnReceiveWorldExp(int worldExpAdd)
    {
        if (IsWorldInMaxLevel())
        {
            SavePlayerCollection();
            return [];
        }

        var exp = (long)Collection.WorldExp + worldExpAdd;
        List<ResourceItem> rewards = [];
        while (Config.GetWorldLevelData(Collection.WorldLevel + 1) is { } next && exp >= next.ExpRequire)
        {
            rewards.Add(next.Reward);
            exp -= next.ExpRequire;
            Collection.WorldLevel++;
        }

        Collection.WorldExp = (int)Math.Min(exp, int.MaxValue);
        SavePlayerCollection();
        var received = ResourceService.Give(rewards, EarnSource.world_level_up, "", ResourceFromType.normal).Rewards;
        WorldMessenger.Pub(default(WorldExpReceive));
        if (rewards.Count > 0)
        {
            FirebaseWorldLandTracker.LogLandWorld(Collection.WorldLevel);
        }

        return received;
    }

    /// <summary>Opens all lands for developers, and raises them to a level.</summary>
    public void CheatUnlockAllLand(int level = WorldLandConstant.LAND_LEVEL_MAX)
    {
        CheatException.ThrowIfOutside(level, 0, WorldLandConstant.LAND_LEVEL_MAX, "Its level");
        foreach (var land in Config.Lands)
        {
            Collection.OnUnlockNewLand(land.LandId);
            Collection.Lands[land.LandId].Level = level;
        }

        SavePlayerCollection();
    }

    /// <summary>Lets a developer's lands gather soul as if so much time had passed.</summary>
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
        var lands = new PlayerWorldLandCollection();
        lands.OnUnlockNewLand(WorldLandConstant.LAND_ID_UNLOCK_DEFAULT);
        return lands;
    }

    /// <summary>Lets the quest of another save count no more, and that of this one instead.</summary>
    protected override void Derive()
    {
        if (bound != Collection.WorldQuest)
        {
            bound?.ChangeBaseQuest(null);
            GetWorldQuest();
        }
    }

    private static int Rounds(double seconds) => (int)Math.Min(seconds / WorldLandConstant.IDLE_REWARD_TIME_LOOP, int.MaxValue);

    /// <summary>Adds what has gathered, and answers where. Time with more soul for ads and time without are told apart.</summary>
    private List<int> GatherIdleSoul()
    {
        var now = TimeService.CurrentTime;
        if (Collection.LastTimeUpdateIdleSoul > now && TimeService.IsCertainlyWrong)
        {
            return [];
        }

        var elapsed = Math.Max(0, (now - Collection.LastTimeUpdateIdleSoul).TotalSeconds);
        var buffEnd = GetEndTimeAdBuff();
        var buffed = Math.Clamp((buffEnd - Collection.LastTimeUpdateIdleSoul).TotalSeconds, 0, elapsed);

        // Less fits on them than before: one that holds more is full from now on.
        var isOver = buffEnd > Collection.LastTimeUpdateIdleSoul && buffEnd <= now;
        var rounds = Rounds(elapsed);
        var buffedRounds = Math.Min(Rounds(buffed + (WorldLandConstant.IDLE_REWARD_TIME_LOOP / 2)), rounds);

        // The round that has only begun is paid with the next ones.
        Collection.LastTimeUpdateIdleSoul = now.AddSeconds(-(elapsed % WorldLandConstant.IDLE_REWARD_TIME_LOOP));
        List<int> changed = [];
        foreach (var land in Collection.Lands.Values)
        {
            // What was made with an ad may lie higher than what fits without one, and stays. Both times are gathered, also
            // when the first one has brought something: hence no ||.
            if (land.IsInhabited &&
                (Gather(land, haveBonusAds: true, buffedRounds) | Gather(land, haveBonusAds: false, rounds - buffedRounds) | isOver))
            {
                changed.Add(land.LandId);
            }
        }

        if (changed.Count > 0)
        {
            SavePlayerCollection();
        }

        return changed;
    }

    private bool Gather(PlayerLand land, bool haveBonusAds, int rounds)
    {
        var perRound = CalculateIdleSoulOfLandPerRound(land.LandId, land.Level, land.HeroBinding, haveBonusAds);
        var most = GetMaxStorage(perRound);
        if (rounds <= 0 || land.IdleSoul >= most)
        {
            return false;
        }

        var soul = land.IdleSoul + (perRound * rounds);
        land.IdleSoul = soul > most ? most : soul;
        return true;
    }

    private ResultCode Harvest(IReadOnlyCollection<PlayerLand> lands, string source)
    {
        var soul = BigNumber.Zero;
        foreach (var land in lands)
        {
            soul += land.IdleSoul;
        }

        if (!soul.IsGreaterThanZero())
        {
            return Code(LogicCode.WORLD_LAND_NOT_HAVE_SOUL_TO_COLLECT);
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
