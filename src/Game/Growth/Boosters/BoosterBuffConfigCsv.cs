using Effect;

namespace Booster;

/// <summary>A row of the table of boosters.</summary>
/// <param name="Id">The id, as in <see cref="BoosterType"/>.</param>
/// <param name="Effect">The effect at level 1.</param>
/// <param name="EnhanceEffectValue">What each further level adds.</param>
/// <param name="Duration">How many seconds it lasts.</param>
/// <param name="MaxLevel">The highest level.</param>
public sealed record BoosterBuffConfigCsv(int Id, EffectData Effect, float EnhanceEffectValue, float Duration, int MaxLevel)
{
    public static BoosterBuffConfigCsv Read(TableRow row) => new(
        row.Key("id").Int, EffectData.Read(row["effect"]), row["enhance"].Float, row["seconds"].Float, row["level_max"].Int);

    public EffectData ToEffectData(int level) => Effect.AtLevel(level, EnhanceEffectValue);
}
