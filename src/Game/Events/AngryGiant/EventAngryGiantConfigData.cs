namespace EventAngryGiant;

/// <summary>The tables of the league.</summary>
public sealed class EventAngryGiantConfigData : IConfigData<EventAngryGiantConfigData>
{
    private readonly ILookup<EventAngryGiantRankType, AngryGiantBattleLevelCsv> levels;
    private readonly ILookup<EventAngryGiantRankType, AngryGiantRankPositionCsv> places;
    private readonly IReadOnlyList<AngryGiantRankPlayerCsv> neighbours;

    private EventAngryGiantConfigData(Content content)
    {
        Config = content.Table("league").Read(EventAngryGiantConfigCsv.Read)[0];
        levels = content.Table("league_levels").Read(AngryGiantBattleLevelCsv.Read).ToLookup(static row => row.RankType);
        places = content.Table("league_places").Read(AngryGiantRankPositionCsv.Read).ToLookup(static row => row.RankType);
        neighbours = content.Table("league_ranks").Read(AngryGiantRankPlayerCsv.Read);
        ShopRewards = content.Table("league_shop").Read(AngryGiantShopRewardCsv.Read);
    }

    public EventAngryGiantConfigCsv Config { get; }

    public IReadOnlyList<AngryGiantShopRewardCsv> ShopRewards { get; }

    public static EventAngryGiantConfigData Load(Content content) => new(content);

    /// <summary>Returns the giant on a level. Beyond the last level of the table he stays the same.</summary>
    public AngryGiantBattleLevelCsv GetBattleLevelData(EventAngryGiantRankType rank, int level) =>
        levels[rank].LastOrDefault(row => row.Level <= level) ?? levels[rank].First();

    /// <summary>
    /// Returns what a place of a rank gives. Places beyond the last one of the table give as much as that.
    /// </summary>
    public AngryGiantRankPositionCsv GetRankPositionData(EventAngryGiantRankType rank, int position) =>
        places[rank].FirstOrDefault(row => row.RankPosition == position) ?? places[rank].Last();

    /// <summary>Returns how often the simulated neighbours of a rank fight each day.</summary>
    public IReadOnlyList<int> GetPlayTimes(EventAngryGiantRankType rank) => neighbours.First(row => row.RankType == rank).PlayTimes;

    /// <summary>
    /// Returns the trophies of a simulated neighbour. Each level is won once; each lost fight pays as much as
    /// the level before the last one that was won.
    /// </summary>
    public int GetBotTotalTrophyOfRank(EventAngryGiantRankType rank, int winNumber, int loseNumber) =>
        Enumerable.Range(1, winNumber).Sum(level => GetBattleLevelData(rank, level).TrophyReward) +
        (loseNumber * GetBattleLevelData(rank, Math.Max(winNumber - 1, 0)).TrophyReward);
}
