using Character;
using Effect;
using Engine;
using Player;
using Xunit;

namespace Game.Tests.Heroes;

/// <summary>Looks through the tables of heroes as a careful designer would.</summary>
public class HeroTablesTests
{
    private static readonly HeroConfigData Config = HeroConfigData.Load(new Content(ContentFolder.Find()));

    [Fact]
    public void EveryHeroCanFightHasASkillAndCanBeHad()
    {
        Assert.Equal(Enumerable.Range(101, 12), Config.GetAllHeroesDetails().Select(static hero => hero.Id));
        Assert.All(Config.GetAllHeroesDetails(), static hero =>
        {
            var stats = Config.GetHeroBaseStats(hero.Id);
            Assert.Equal((hero.Id, 8), (stats.Id, stats.Stats.AllStats.Count));
            Assert.True(stats.AttackDistance > 1.3f && stats.MoveSpeed > 0, "It would never reach a foe.");
            Assert.True(Config.TryGetHeroSkillConfig(hero.Id, out var skill));
            Assert.True(skill.GetSkillDamage(1) > 0 && skill.GetSkillDamage(200) > skill.GetSkillDamage(1));
            Assert.True(skill is { SkillDuration: > 0 or -1, SkillCooldown: > 0 });
            Assert.Equal(hero.CanBuy, hero.UnlockCondition == HeroUnlockConditionType.gem);
        });
    }

    [Fact]
    public void AttackAndHealthGrowOnlyByTheBudgetsOwnWay() => Assert.All(
        Config.GetAllHeroesDetails().SelectMany(static hero => Config.GetHeroOwnedEffect(hero.Id, 200)),
        static effect => Assert.True(
            (StatType)effect.EffectTargetId is not (StatType.attack or StatType.health) ||
            effect is { EffectType: EffectType.stat_change, EffectCalculation: CalculationType.multiply_add, IsEndless: true }));

    [Fact]
    public void EveryLevelCostsMoreThanTheOneBeforeAndLeadsOn()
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

        var gates = Enumerable.Range(1, 199).Select(Config.GetHeroAscensionConfig).OfType<HeroAscensionConfigCsv>().ToArray();
        Assert.Equal([20, 40, 60, 80, 100, 120, 140, 160, 180], gates.Select(static gate => gate.HeroLevel));
        Assert.All(gates.Zip(gates.Skip(1)), static pair => Assert.True(
            pair.Second.StoneNeed > pair.First.StoneNeed && pair.Second.Effect.EffectValue > pair.First.Effect.EffectValue));
        Assert.All(Enumerable.Range(2, 199), static level => Assert.True(
            Config.GetHeroExpRequireOfLevel(level) > Config.GetHeroExpRequireOfLevel(level - 1) || level == 2));
    }
}
