using Character;
using Effect;

namespace Booster;

/// <summary>A VIP level: what it takes and what it gives.</summary>
/// <param name="Level">The level.</param>
/// <param name="AdsRequired">How many ads it takes, all ever watched.</param>
/// <param name="Effects">What it gives, all levels before it included.</param>
public sealed record BoosterVipLevelCsv(int Level, int AdsRequired, IReadOnlyList<EffectData> Effects)
{
    public static BoosterVipLevelCsv Read(TableRow row) => new(row.Level("level"), row["ads"].Int,
    [
        EffectData.OfStat(StatType.attack, row["attack"].Float),
        EffectData.OfStat(StatType.health, row["health"].Float),
        EffectData.OfStat(StatType.critical_damage, row["critical_damage"].Float, CalculationType.add),
    ]);
}
