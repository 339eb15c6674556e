using Effect;

namespace Player;

/// <summary>A level at which heroes stop until they ascend.</summary>
/// <param name="StarLevel">How many such levels there are up to here.</param>
/// <param name="HeroLevel">The level.</param>
/// <param name="StoneNeed">What ascending costs, in elder stones.</param>
/// <param name="Effect">What it gives together with all before.</param>
public sealed record HeroAscensionConfigCsv(int StarLevel, int HeroLevel, int StoneNeed, EffectData Effect)
{
    public static HeroAscensionConfigCsv Read(TableRow row) => new(
        row.Level("star_level"), row["hero_level"].Int, row["stones"].Int, EffectData.Read(row["effect"]));
}
