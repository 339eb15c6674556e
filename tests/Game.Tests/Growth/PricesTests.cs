using Artifact;
using Player;
using Relic;
using Research;
using WorldLand;

namespace Game.Tests.Growth;

/// <summary>Tests that players always have something to buy with the rewards of daily tasks.</summary>
public class PricesTests
{
    // What a player has after a year: all lands but the last, and nine heroes.
    private const int OwnedLands = 11;
    private const int OwnedHeroes = 9;

    // The experience that a shard gives, with all bonuses.
    private const int ExpPerShard = 68;

    private static readonly Content Content = new(ContentFolder.Find());

    /// <summary>
    /// The limits are a little above what the simulated player of the Workbench earns in a year from all daily tasks. Only
    /// the limit of urns is twice as high, for players who also buy some each week.
    /// </summary>
    [Fact]
    public void The_rewards_of_a_year_of_daily_tasks_do_not_buy_everything()
    {
        var relics = RelicConfigData.Load(Content);
        Assert.True(SumPrices(2, 100, level => relics.Relics.Sum(
            relic => relics.GetRelicEnhanceCost(relic.Id, level).GetValueInDouble())) > 15e6);

        Assert.True(ResearchConfigData.Load(Content).Nodes.Sum(static node => SumPrices(
            1, node.LevelMax, level => ResearchConfigData.GetResearchCost(node, level).GetValueInDouble())) > 4e5);

        var heroes = HeroConfigData.Load(Content);
        Assert.True(OwnedHeroes * SumPrices(
            2, HeroConstant.HERO_LEVEL_MAX, level => heroes.GetHeroExpRequireOfLevel(level)) > 35_000 * ExpPerShard);
        Assert.True(OwnedHeroes * SumPrices(
            1, HeroConstant.HERO_LEVEL_MAX, level => heroes.GetHeroAscensionConfig(level)?.StoneNeed ?? 0) > 7700);

        var artifacts = ArtifactConfigData.Load(Content);
        var lands = WorldLandConfigData.Load(Content).Lands.Take(OwnedLands);
        Assert.True(
            SumPrices(1, WorldLandConstant.LAND_LEVEL_MAX, level => lands.Sum(land => land.GetEnhanceCost(level).GetValueInDouble())) +
            SumPrices(2, 100, level => artifacts.Artifacts.Take(2 * OwnedLands).Sum(
                artifact => artifacts.GetArtifactEnhanceCost(artifact.Id, level).GetValueInDouble())) > 3.8e9);
    }

    private static double SumPrices(int first, int last, Func<int, double> price) => Enumerable.Range(first, last - first + 1).Sum(price);
}
