using Character;
using Effect;

namespace Booster;

/// <summary>A VIP level: how many ads it takes, and the bonuses that it gives.</summary>
/// <param name="Level">The level.</param>
/// <param name="AdsRequired">How many ads the player must have watched in all.</param>
/// <param name="Effects">The bonuses, including those of all lower levels.</param>
public sealed record BoosterVipLevelCsv(int Level, int AdsRequired, IReadOnlyList<EffectData> Effects)
{
    public static BoosterVipLevelCsv Read(TableRow row) => new(row.Level("level"), row["ads"].Int,
    [
        EffectData.OfStat(StatType.attack, row["attack"].Float),
        EffectData.OfStat(StatType.health, row["health"].Float),
        EffectData.OfStat(StatType.critical_damage, row["critical_damage"].Float, CalculationType.add),
    ]);
}
