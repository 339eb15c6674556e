using Artifact;
using Player;
using Relic;
using Research;
using Trait;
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

    /// <summary>Players who use all keys of each day gain at least a level a week, for more than a year.</summary>
    [Fact]
    public void The_keys_of_a_week_give_at_least_one_trait_level()
    {
        const int KeysPerWeek = 7 * 180;
        var levels = TraitConfigData.Load(Content).Levels;
        Assert.InRange(levels[0].Keys, 1, KeysPerWeek);
        Assert.All(levels.Zip(levels.Skip(1)), static pair =>
        {
            Assert.InRange(pair.Second.Keys - pair.First.Keys, 1, KeysPerWeek);
            Assert.All(pair.First.Effects.Zip(pair.Second.Effects), static effects =>
                Assert.True(effects.First.EffectValue < effects.Second.EffectValue));
        });
        Assert.True(levels[^1].Keys > 120_000);
    }

    private static double SumPrices(int first, int last, Func<int, double> price) => Enumerable.Range(first, last - first + 1).Sum(price);
}
