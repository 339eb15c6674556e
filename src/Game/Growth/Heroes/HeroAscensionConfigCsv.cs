using Effect;

namespace Player;

/// <summary>An ascension: a level above which heroes gain no levels until they ascend.</summary>
/// <param name="StarLevel">The number of the ascension, counted from 1.</param>
/// <param name="HeroLevel">The level at which heroes have to ascend.</param>
/// <param name="StoneNeed">The price, in elder stones.</param>
/// <param name="Effect">The bonus, including those of all ascensions before.</param>
public sealed record HeroAscensionConfigCsv(int StarLevel, int HeroLevel, int StoneNeed, EffectData Effect)
{
    public static HeroAscensionConfigCsv Read(TableRow row) => new(
        row.Level("star_level"), row["hero_level"].Int, row["stones"].Int, EffectData.Read(row["effect"]));
}
