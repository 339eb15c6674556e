namespace Miner;

/// <summary>The tables of the mine.</summary>
public sealed class MinerConfigData : IConfigData<MinerConfigData>
{
    private readonly Dictionary<int, MineIdleConfigCsv> levels;

    private MinerConfigData(Content content)
    {
        Common = content.ReadTable("mine_common").Read(MineCommonCsv.Read)[0];
        Heroes = content.ReadTable("mine_heroes").Read(MinerHeroRecruitCsv.Read);
        MarketItems = content.ReadTable("mine_market").Read(MinerMarketItemCsv.Read);
        levels = content.ReadTable("mine_levels").Read(MineIdleConfigCsv.Read).ToDictionary(static row => row.Level);
        MaxMineIdleLevel = levels.Keys.Max();
    }

    public MineCommonCsv Common { get; }

    /// <summary>The heroes who can be recruited in the mine, in the order in which they are shown.</summary>
    public IReadOnlyList<MinerHeroRecruitCsv> Heroes { get; }

    public IReadOnlyList<MinerMarketItemCsv> MarketItems { get; }

    public int MaxMineIdleLevel { get; }

    public static MinerConfigData Load(Content content) => new(content);

    public MineIdleConfigCsv? FindLevel(int level) => levels.GetValueOrDefault(level);

    public MinerHeroRecruitCsv? FindHero(int heroId) => Heroes.FirstOrDefault(row => row.HeroId == heroId);

    /// <summary>
    /// Returns new items for the mine's market: those that are always sold, and a number of random ones.
    /// </summary>
    public List<MinerMarketItemCsv> GetNewMarketItemData(int maxRandomItem)
    {
        var items = MarketItems.Where(static row => row.Type == MinerMarketItemType.stable).ToList();
        var randomItems = MarketItems.Where(static row => row is { Type: MinerMarketItemType.random, Rate: > 0 }).ToList();
        for (var i = 0; i < maxRandomItem && randomItems.Count > 0; i++)
        {
            items.Add(Game.Current.Random.PickWeighted(randomItems, static row => row.Rate));
        }

        return items;
    }
}
