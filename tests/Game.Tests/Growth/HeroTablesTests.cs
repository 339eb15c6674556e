using Character;
using Effect;
using Player;

namespace Game.Tests.Growth;

/// <summary>Checks the balance of the tables of heroes.</summary>
public class HeroTablesTests
{
    private static readonly HeroConfigData Config = HeroConfigData.Load(new Content(ContentFolder.Find()));

    [Fact]
    public void Every_hero_has_valid_stats_a_skill_and_a_matching_price()
    {
        Assert.Equal(Enumerable.Range(101, 12), Config.GetAllHeroesDetails().Select(static hero => hero.Id));
        Assert.All(Config.GetAllHeroesDetails(), static hero =>
        {
            var stats = Config.GetHeroBaseStats(hero.Id);
            Assert.Equal((hero.Id, 8), (stats.Id, stats.Stats.AllStats.Count));
            Assert.True(stats.AttackDistance > 1.3f && stats.MoveSpeed > 0, "It would never reach an enemy.");
            Assert.True(Config.TryGetHeroSkillConfig(hero.Id, out var skill));
            Assert.True(skill.GetSkillDamage(1) > 0 && skill.GetSkillDamage(200) > skill.GetSkillDamage(1));
            Assert.True(skill is { SkillDuration: > 0 or -1, SkillCooldown: > 0 });
            Assert.Equal(hero.CanBuy, hero.UnlockCondition == HeroUnlockConditionType.gem);
        });
    }

    [Fact]
    public void Bonuses_on_attack_and_health_have_the_calculation_type_multiply_add() => Assert.All(
        Config.GetAllHeroesDetails().SelectMany(static hero => Config.GetHeroOwnedEffect(hero.Id, 200)),
        static effect => Assert.True(
            (StatType)effect.EffectTargetId is not (StatType.attack or StatType.health) ||
            effect is { EffectType: EffectType.stat_change, EffectCalculation: CalculationType.multiply_add, IsEndless: true }));

    [Fact]
    public void Prices_of_stats_levels_and_ascensions_rise_with_each_level()
    {
        foreach (var stat in Enum.GetValues<StatType>().Where(static type => type != StatType.none))
        {
            Assert.True(Config.GetStatAddPerLevel(stat).IsGreaterThanZero());
            for (var level = 1; level < 3000; level++)
            {
                var (cost, next) = (Config.GetCost(stat, level), Config.GetCost(stat, level + 1));
                Assert.True(cost.IsGreaterThanZero() && next >= cost, $"{stat} {level}: {cost}, then {next}");
            }

            Assert.True(Config.GetCost(stat, 3000) > Config.GetCost(stat, 1200) * 1.02);
        }

        var ascensions = Enumerable.Range(1, 199).Select(Config.GetHeroAscensionConfig).OfType<HeroAscensionConfigCsv>().ToArray();
        Assert.Equal([20, 40, 60, 80, 100, 120, 140, 160, 180], ascensions.Select(static ascension => ascension.HeroLevel));
        Assert.All(ascensions.Zip(ascensions.Skip(1)), static pair => Assert.True(
            pair.Second.StoneNeed > pair.First.StoneNeed && pair.Second.Effect.EffectValue > pair.First.Effect.EffectValue));
        Assert.All(Enumerable.Range(2, 199), static level => Assert.True(
            Config.GetHeroExpRequireOfLevel(level) > Config.GetHeroExpRequireOfLevel(level - 1) || level == 2));
    }

    [Fact]
    public void Heroes_of_one_rarity_are_equally_strong_and_rarer_ones_are_stronger()
    {
        // What a day, a week and a month of training add to attack speed, critical chance and damage, and double shots.
        (float Speed, float Chance, float Damage, float Double)[] trainings =
            [(0.56f, 0.23f, 1.3f, 0), (1.3f, 0.65f, 3.9f, 0), (1.49f, 0.92f, 5.6f, 0.39f)];
        var strengths = Config.GetAllHeroesDetails().ToLookup(static hero => hero.HeroRarity, hero =>
        {
            var stats = Config.GetHeroBaseStats(hero.Id).Stats;
            return trainings.Average(training =>
                (stats.GetAttackSpeed() + training.Speed) * (1 + stats.GetDoubleShot() + training.Double) * (1 +
                    (Math.Min(1, stats.GetCriticalChance() + training.Chance) *
                        (stats.GetUnScalableStat(StatType.critical_damage) + training.Damage - 1))));
        });

        var baseStrength = strengths[HeroRarityType.A].Average();
        Assert.All(strengths, rarity => Assert.All(rarity, value => Assert.InRange(value / rarity.Average(), 0.88, 1.12)));
        Assert.InRange(strengths[HeroRarityType.S].Average() / baseStrength, 1.1, 1.2);
        Assert.InRange(strengths[HeroRarityType.SS].Average() / baseStrength, 1.25, 1.35);
    }
}
