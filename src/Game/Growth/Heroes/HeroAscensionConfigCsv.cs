using Effect;

namespace Player;

/// <summary>A gate: a level at which heroes stop until they ascend.</summary>
/// <param name="StarLevel">The number of the gate, counted from 1.</param>
/// <param name="HeroLevel">The level at which it stands.</param>
/// <param name="StoneNeed">What ascending costs, in elder stones.</param>
/// <param name="Effect">The bonus, including those of all gates before.</param>
public sealed record HeroAscensionConfigCsv(int StarLevel, int HeroLevel, int StoneNeed, EffectData Effect)
{
    public static HeroAscensionConfigCsv Read(TableRow row) => new(
        row.Level("star_level"), row["hero_level"].Int, row["stones"].Int, EffectData.Read(row["effect"]));
}
