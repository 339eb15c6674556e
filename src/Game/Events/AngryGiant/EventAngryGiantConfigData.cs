namespace EventAngryGiant;

/// <summary>The tables of the Angry Giant event.</summary>
public sealed class EventAngryGiantConfigData : IConfigData<EventAngryGiantConfigData>
{
    private readonly ILookup<EventAngryGiantRankType, AngryGiantBattleLevelCsv> levels;
    private readonly ILookup<EventAngryGiantRankType, AngryGiantRankPositionCsv> positions;
    private readonly IReadOnlyList<AngryGiantRankPlayerCsv> bots;

    private EventAngryGiantConfigData(Content content)
    {
        Config = content.ReadTable("league").Read(EventAngryGiantConfigCsv.Read)[0];
        levels = content.ReadTable("league_levels").Read(AngryGiantBattleLevelCsv.Read).ToLookup(static row => row.RankType);
        positions = content.ReadTable("league_places").Read(AngryGiantRankPositionCsv.Read).ToLookup(static row => row.RankType);
        bots = content.ReadTable("league_ranks").Read(AngryGiantRankPlayerCsv.Read);
        ShopRewards = content.ReadTable("league_shop").Read(AngryGiantShopRewardCsv.Read);
    }

    public EventAngryGiantConfigCsv Config { get; }

    public IReadOnlyList<AngryGiantShopRewardCsv> ShopRewards { get; }

    public static EventAngryGiantConfigData Load(Content content) => new(content);

    /// <summary>Returns the giant on a level. Beyond the last level of the table, the giant stays the same.</summary>
    public AngryGiantBattleLevelCsv GetBattleLevelData(EventAngryGiantRankType rank, int level) =>
        levels[rank].LastOrDefault(row => row.Level <= level) ?? levels[rank].First();

    /// <summary>
    /// Returns the rewards and the promotion for a position in a rank. Positions beyond the last one of the table count
    /// as that one.
    /// </summary>
    public AngryGiantRankPositionCsv GetRankPositionData(EventAngryGiantRankType rank, int position) =>
        positions[rank].FirstOrDefault(row => row.RankPosition == position) ?? positions[rank].Last();

    /// <summary>Returns how many fights the weak, the normal and the strong bots of a rank have each day.</summary>
    public IReadOnlyList<int> GetPlayTimes(EventAngryGiantRankType rank) => bots.First(row => row.RankType == rank).PlayTimes;

    /// <summary>
    /// Returns the trophies of a bot that has won the levels from 1 to <paramref name="winNumber"/>. Each lost fight
    /// gives the trophies of the level before <paramref name="winNumber"/>.
    /// </summary>
    public int GetBotTotalTrophyOfRank(EventAngryGiantRankType rank, int winNumber, int loseNumber) =>
        Enumerable.Range(1, winNumber).Sum(level => GetBattleLevelData(rank, level).TrophyReward) +
        (loseNumber * GetBattleLevelData(rank, Math.Max(winNumber - 1, 0)).TrophyReward);
}
