namespace WorldLand;

/// <summary>How much more soul a land earns with a hero. With a hero who has no row, it earns nothing.</summary>
/// <param name="HeroId">The hero.</param>
/// <param name="Class">The hero's class.</param>
/// <param name="BonusSameClass">The share of soul that the hero adds on lands of the same class.</param>
/// <param name="BonusRarity">The share of soul that the hero adds on every land.</param>
public sealed record WorldLandHeroConfigCsv(int HeroId, WorldLandClass Class, float BonusSameClass, float BonusRarity)
{
    public static WorldLandHeroConfigCsv Read(TableRow row) =>
        new(row.Key("hero").Int, row["class"].Enum<WorldLandClass>(), row["home"].Float, row["rank"].Float);
}
