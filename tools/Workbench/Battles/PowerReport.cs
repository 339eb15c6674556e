using System.Globalization;
using Character;
using Effect;

namespace Workbench;

/// <summary>Compares the bonus that each feature gives the hero with the bonus that is planned for that day.</summary>
internal static class PowerReport
{
    private static readonly double[] PlannedDays = [1, 3, 7, 14, 30];

    /// <summary>
    /// The planned bonus on attack in percent (on health for armors), by the name of the feature in EffectSources.
    /// </summary>
    private static readonly Dictionary<string, double[]> PlannedBonuses = new()
    {
        [nameof(EffectSources.Weapons)] = [52, 70, 105, 190, 350],
        [nameof(EffectSources.Armors)] = [52, 70, 105, 190, 350],
        [nameof(EffectSources.Skills)] = [14, 21, 25, 43, 96],
        [nameof(EffectSources.Pets)] = [15, 20, 25, 45, 100],
        [nameof(EffectSources.Heroes)] = [9, 19, 38, 58, 100],
        [nameof(EffectSources.Mastery)] = [5, 10, 18, 26, 44],
        [nameof(EffectSources.Relics)] = [8, 18, 34, 65, 124],
        [nameof(EffectSources.Artifacts)] = [5, 9, 20, 44, 90],
        [nameof(EffectSources.Zodiac)] = [5, 16, 30, 47, 73],
        [nameof(EffectSources.Traits)] = [20, 28, 31, 34, 46],
        [nameof(EffectSources.Ring)] = [4, 19, 30, 46, 76],
        [nameof(EffectSources.ItemLinking)] = [8, 13, 22, 34, 62],
        [nameof(EffectSources.Research)] = [9, 21, 36, 53, 75],
        [nameof(EffectSources.Vip)] = [4, 6, 10, 16, 22],
        [nameof(EffectSources.Boosters)] = [10, 11, 11, 13, 16],
    };

    private static readonly double[] PlannedAttackFactors = [87, 250, 340, 430, 560];
    private static readonly double[] PlannedHealthFactors = [72, 205, 330, 430, 550];
    private static readonly double[] PlannedLuckFactors = [2.7, 5.7, 8.8, 12, 22];

    /// <summary>Returns the bonus of each feature, as "actual/planned".</summary>
    public static string Describe(int day)
    {
        var sources = Singleton.Of<EffectSources>();
        var bonuses = typeof(EffectSources).GetProperties().Where(static property => property.PropertyType == typeof(EffectSource))
            .Select(property => (property.Name, Bonus: property.Name switch
            {
                nameof(EffectSources.Boosters) => GetBoosterBonus(),
                nameof(EffectSources.Armors) => GetBonus((EffectSource)property.GetValue(sources)!, StatType.health),
                _ => GetBonus((EffectSource)property.GetValue(sources)!, StatType.attack),
            }));
        return string.Join("  ", bonuses
            .Select(source => FormatWithPlan(source.Name, source.Bonus, PlannedBonuses.GetValueOrDefault(source.Name), day))
            .Prepend(FormatWithPlan("speed and critical hits ×", GetLuckFactor(), PlannedLuckFactors, day))
            .Prepend(FormatWithPlan("trained health ×", GetTrainingFactor(StatType.health), PlannedHealthFactors, day))
            .Prepend(FormatWithPlan("trained attack ×", GetTrainingFactor(StatType.attack), PlannedAttackFactors, day)));
    }

    /// <summary>Returns the planned value for any day, by interpolation between the days of the plan.</summary>
    public static double Interpolate(double[] days, double[] plan, int day)
    {
        var nextIndex = Array.FindIndex(days, plannedDay => plannedDay >= day);
        if (nextIndex <= 0)
        {
            return nextIndex < 0 ? plan[^1] : plan[0];
        }

        var progress = (day - days[nextIndex - 1]) / (days[nextIndex] - days[nextIndex - 1]);
        return plan[nextIndex - 1] + (progress * (plan[nextIndex] - plan[nextIndex - 1]));
    }

    // Returns the factor by which training has raised a stat. Each level adds a tenth of the start value.
    private static double GetTrainingFactor(StatType stat) => 1 + ((PlayerService.PlayerStatsService.GetStatLevel(stat) - 1) / 10.0);

    // Returns the factor by which attack speed, critical hits, and double and triple shots raise the damage.
    private static double GetLuckFactor()
    {
        var stats = PlayerService.PlayerStatsService.CurrentPlayerStats;
        var criticalBonus = stats.GetCriticalChance() * (stats.GetStat(StatType.critical_damage).GetValueInDouble() - 1);
        return stats.GetAttackSpeed() * (1 + criticalBonus) * (1 + stats.GetDoubleShot() + (2 * stats.GetTripleShot()));
    }

    // The boosters that raise attack are counted as if they were in use now.
    private static double GetBoosterBonus() => 100 * PlayerService.BoosterService.Boosters
        .Select(static booster => booster.ToEffectData(PlayerService.BoosterService.GetPlayerBooster(booster.Id).Level))
        .Where(static effect => effect.EffectType == EffectType.base_stat_change).Sum(static effect => effect.EffectValue);

    private static double GetBonus(EffectSource source, StatType stat) => 100 * source.Effects()
        .Where(effect => effect.EffectTargetId == (int)stat && effect is
        {
            EffectType: EffectType.stat_change, Receiver: EffectTarget.hero, EffectCalculation: CalculationType.multiply_add,
        })
        .Sum(static effect => effect.EffectValue);

    private static string FormatWithPlan(string name, double bonus, double[]? plan, int day) => string.Create(
        CultureInfo.InvariantCulture, $"{name} {bonus:0.#}{(plan is null ? "" : $"/{Interpolate(PlannedDays, plan, day):0}")}");
}
