using Ads;
using Boards;
using Effect;
using Research.Message;
using Tracking;
using UnlockFeature;

namespace Research;

/// <summary>The player's researches in alchemy. They cost ore and take time, and only one runs at a time.</summary>
public sealed class AlchemyService : PlayerServiceBase<PlayerResearchCollection>, IUpdateRealTime
{
    private readonly ResearchConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<ResearchConfigData>();

    // The constructor must not use EffectService, which may create this service while it sums all bonuses.
    public AlchemyService()
        : base(Saved.ResearchCollection)
    {
        Board = new NodeBoard(config.Nodes, GetResearchLevel);
        Ads = new AdOffer(() => Collection.Ads, () => config.Common.TimeWatchAdsPerDay, SavePlayerCollection);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        ResetDaily(static collection => collection.TimeRefreshAd, static collection => collection.Ads.Reset());
    }

    /// <summary>The researches with their conditions and present levels.</summary>
    public NodeBoard Board { get; }

    /// <summary>The ads that shorten a research.</summary>
    public AdOffer Ads { get; }

    /// <summary>By how many minutes an ad shortens a research.</summary>
    public int MinutesReduceByWatchAd => config.Common.MinutesReduceByWatchAd;

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>The name of a research. Many researches raise the same stat, so their names contain a number.</summary>
    public static string GetName(BoardNodeCsv node)
    {
        var name = NodeDetail.GetEffectName(node);
        return node.Effect.EffectType == EffectType.stat_change
            ? Text(LocalizeConstant.RESEARCH_NAME_X, name, node.Id)
            : name;
    }

    public int GetResearchLevel(int id) =>
        Board.Find(id) is { } node ? Math.Clamp(Collection.GetResearchLevel(id), 0, node.LevelMax) : 0;

    /// <summary>The levels of all researches in sum.</summary>
    public int GetTotalLevel() => config.Nodes.Sum(node => GetResearchLevel(node.Id));

    /// <summary>The effects of all finished researches.</summary>
    public IEnumerable<EffectData> GetAllEffects() => Board.GetEffects();

    /// <summary>Whether a research is in progress, and which one.</summary>
    public bool IsHasResearchUpdate(out int updateId)
    {
        updateId = Collection.Running?.Id ?? PlayerResearchCollection.NoResearchId;
        return Collection.Running is not null;
    }

    /// <summary>Whether this research is in progress.</summary>
    public bool IsUpdate(int id) => Collection.Running?.Id == id;

    /// <summary>The price of a research's next level, in ore.</summary>
    public BigNumber GetUpdateCost(int id) => Board.Find(id) is { } node
        ? ResearchConfigData.GetResearchCost(node, GetResearchLevel(id) + 1)
        : BigNumber.Zero;

    /// <summary>
    /// How long the next level of a research takes with the present bonuses. Its length is fixed once it has begun.
    /// </summary>
    public TimeSpan GetUpdateTimeConfig(int id) => TimeSpan.FromSeconds(Math.Floor(EffectHelper.CalculateEffectValue(
        (float)config.GetUpdateTime(id, GetResearchLevel(id) + 1),
        PlayerService.EffectService.GetEffectData(EffectType.research_speed))));

    /// <summary>The time that is left of the research in progress, and the time that it takes in all.</summary>
    public (TimeSpan Left, TimeSpan Total) GetUpdateTimeRemain()
    {
        if (Collection.Running is not { } research)
        {
            return default;
        }

        // If more is left than the research takes in all, it was begun while the clock was ahead.
        var totalTime = TimeSpan.FromSeconds(Math.Clamp(
            research.DurationSeconds, 1, Math.Max(config.GetUpdateTime(research.Id, GetResearchLevel(research.Id) + 1), 1)));
        research.UpdateTime = TimeService.CorrectSavedTime(research.UpdateTime, totalTime);
        return (TimeService.ClampEnd(research.UpdateTime, totalTime) - TimeService.CurrentTime, totalTime);
    }

    /// <summary>Whether the next level of a research can be begun, apart from its price.</summary>
    public bool CanBeginResearch(int id) => Collection.Running is null && Board.CanLearn(id);

    public bool CanEnhance(int id) => CanBeginResearch(id) && Money.IsHaveEnoughMoney(MoneyType.ore, GetUpdateCost(id));

    /// <summary>Pays for the next level of a research and begins it.</summary>
    public ResultCode EnhanceResearch(int id)
    {
        if (!CanEnhance(id))
        {
            return MakeResult(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        var cost = GetUpdateCost(id);
        Collection.UpdateResearch(id, GetUpdateTimeConfig(id));
        Money.SubMoney(MoneyType.ore, cost, SpendSource.research_enhance, $"{id}");
        SavePlayerCollection();
        WorldMessenger.Pub(default(ResearchBuffStartLearn));
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>The price for finishing the research in progress at once, in gems. Minutes are rounded up.</summary>
    public int GetCostReduceTime() => config.Common.CostPerMinute *
        (int)Math.Max(1, Math.Ceiling(Math.Floor(GetUpdateTimeRemain().Left.TotalSeconds) / 60));

    public bool CanReduceTimeByGem() => Money.IsHaveEnoughMoney(MoneyType.gem, GetCostReduceTime());

    /// <summary>Finishes the research in progress at once, for gems.</summary>
    public ResultCode ReduceTimeByGem()
    {
        if (Collection.Running is not { } research || !CanReduceTimeByGem())
        {
            return MakeResult(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        var cost = new BigNumber(UnitType.normal, GetCostReduceTime());
        Collection.UpdateResearchSuccess(research);
        Money.SubMoney(MoneyType.gem, cost, SpendSource.research_reduce_time, $"{research.Id}");
        OnLearned(research.Id);
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Shortens the research in progress for an ad, if there is one left today.</summary>
    public void ReduceTimeByAd(Action<bool> callback) => Ads.Watch(AdPlacementType.research_reduce_time, isWatched =>
    {
        if (isWatched && Collection.Running is { } research)
        {
            research.UpdateTime = TimeService.CurrentTime + GetUpdateTimeRemain().Left - TimeSpan.FromMinutes(MinutesReduceByWatchAd);
            SavePlayerCollection();
            CheckResearchUpdateSuccess();
        }

        callback(isWatched);
    });

    /// <summary>Finishes the research in progress if its time is over. Returns whether it did.</summary>
    public bool CheckResearchUpdateSuccess()
    {
        if (Collection.Running is not { } research || GetUpdateTimeRemain().Left > TimeSpan.Zero)
        {
            return false;
        }

        Collection.UpdateResearchSuccess(research);
        OnLearned(research.Id);
        Game.Current.Device.RequestAttention(Text(LocalizeConstant.NOTIFY_ALCHEMY_TITLE));
        return true;
    }

    /// <summary>
    /// Returns the id of the finished research that the player hasn't been told about yet, or null. It is returned only
    /// once, so the caller has to tell the player.
    /// </summary>
    public int? TakeFinishedResearchId()
    {
        if (Board.Find(Collection.LastUpdatedId) is not { } node)
        {
            return null;
        }

        Collection.LastUpdatedId = PlayerResearchCollection.NoResearchId;
        SavePlayerCollection();
        return node.Id;
    }

    /// <summary>Whether a research is finished that the player hasn't seen yet, or one can be begun now.</summary>
    public bool CanShowNotification() => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.expedition) &&
        (Board.Find(Collection.LastUpdatedId) is not null || config.Nodes.Any(node => CanEnhance(node.Id)));

    /// <summary>Makes all ads of today available again, for the developers' panel.</summary>
    public void RefreshAds()
    {
        Collection.Ads.Reset();
        SavePlayerCollection();
    }

    /// <summary>
    /// Finishes this number of research levels in about the order that players choose, for the developers' panel.
    /// </summary>
    public void CheatLearn(int levels)
    {
        for (; levels > 0 && config.Nodes.Where(node => Board.CanLearn(node.Id))
            .MinBy(node => node.Line + GetResearchLevel(node.Id)) is { } next; levels--)
        {
            Collection.UpdateResearch(next.Id, TimeSpan.Zero);
            Collection.UpdateResearchSuccess(Collection.ResearchOwned[next.Id]);
        }

        Collection.LastUpdatedId = PlayerResearchCollection.NoResearchId;
        SavePlayerCollection();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }

    void IUpdateRealTime.UpdateRealTime(float dt) => CheckResearchUpdateSuccess();

    private void OnLearned(int id)
    {
        SavePlayerCollection();
        WorldMessenger.Pub(new ResearchBuffLearned(Board.Find(id)?.Effect.EffectType ?? default));
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
