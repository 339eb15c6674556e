using Character;
using Effect;

namespace Game.Tests.Battle;

public class EffectMathTests
{
    [Theory]
    [InlineData(100, 198, "multiply_add 0.1; add 20; multiply_percent 1.5")]
    [InlineData(100, 130, "multiply_add 0.1; multiply_add 0.2")]
    [InlineData(50, 0, "sub 80", -30f)]
    [InlineData(50, 0, "sub 80; multiply_sub 0.5")]
    [InlineData(10, 0, "multiply_sub 1.5")]
    [InlineData(10, 0, "multiply_percent 0")]
    [InlineData(100, 90, "add -10")]
    [InlineData(100, 100, "none 5")]
    [InlineData(100, 100, "")]
    public void Effects_are_summed_by_calculation_type_and_applied_in_a_fixed_order(
        float value, float expected, string effects, float? expectedFloat = null)
    {
        var effectList = effects.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static effect => effect.Split(' '))
            .Select(static effect => EffectData.OfStat(
                StatType.attack, float.Parse(effect[1]), Enum.Parse<CalculationType>(effect[0])))
            .ToList();

        var bigResult = EffectHelper.CalculateEffectValue(new BigNumber(UnitType.normal, value), effectList);

        Assert.Equal(expected, bigResult.GetValueInDouble(), 0.001);
        Assert.Equal(expectedFloat ?? expected, EffectHelper.CalculateEffectValue(value, effectList), 0.001f);
    }

    [Fact]
    public void Effects_only_change_the_stat_of_their_target_id()
    {
        var stats = new Stats();
        stats.ReplaceStat(StatType.attack, new BigNumber(UnitType.A, 2));
        stats.ReplaceStat(StatType.health, new BigNumber(UnitType.normal, 100));
        stats.ReplaceStat(StatType.attack_speed, BigNumber.One);

        var changedStats = EffectHelper.GetStatChangeFromEffects(
            [EffectData.OfStat(StatType.attack, 0.5f), EffectData.OfStat(StatType.health, 10, CalculationType.add)], stats);

        Assert.Equal(["3A", "110", "1"], changedStats.AllStats.Values.Select(static value => value.GetValueTextInNormal(true)));
        Assert.Equal("2A", stats.GetStat(StatType.attack).GetValueTextInNormal(true));
    }

    [Fact]
    public void Effects_on_the_same_stat_are_combined_for_display()
    {
        var effects = EffectHelper.CombineEffects(
        [
            EffectData.OfStat(StatType.attack, 0.1f) with { EffectDuration = 5 },
            EffectData.OfStat(StatType.health, 0.3f),
            EffectData.OfStat(StatType.attack, 0.2f),
        ]);

        Assert.Equal([(StatType.attack, 0.3f, 5f), (StatType.health, 0.3f, -1f)],
            effects.Select(static effect => ((StatType)effect.EffectTargetId, MathF.Round(effect.EffectValue, 3), effect.EffectDuration)));
    }
}
