namespace WorldLand;

/// <summary>What a hero brings a land. Whoever has no row lives nowhere.</summary>
/// <param name="HeroId">The hero.</param>
/// <param name="Class">On whose lands the hero is at home.</param>
/// <param name="BonusSameClass">How much more soul there is there, as a share.</param>
/// <param name="BonusRarity">How much more there is everywhere.</param>
public sealed record WorldLandHeroConfigCsv(int HeroId, WorldLandClass Class, float BonusSameClass, float BonusRarity)
{
    public static WorldLandHeroConfigCsv Read(TableRow row) =>
        new(row.Key("hero").Int, row["class"].Enum<WorldLandClass>(), row["home"].Float, row["rank"].Float);
}
