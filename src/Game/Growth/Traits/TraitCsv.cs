using Character;
using Effect;

namespace Trait;

/// <summary>A trait: what it changes.</summary>
/// <param name="Id">Its number, the same in the saves.</param>
/// <param name="Effect">The bonus, as a share of what its grade is worth.</param>
public sealed record TraitBuffCsv(int Id, EffectData Effect)
{
    public static TraitBuffCsv Read(TableRow row) => new(row.Key("id").Int, EffectData.Read(row["effect"]));
}

/// <summary>A grade of traits.</summary>
/// <param name="Rarity">The grade.</param>
/// <param name="Rate">How often it is drawn, of all grades together.</param>
/// <param name="Value">What it is worth.</param>
public sealed record TraitRarityRateCsv(TraitRarity Rarity, float Rate, float Value)
{
    public static TraitRarityRateCsv Read(TableRow row) =>
        new(row.Key("rarity").Enum<TraitRarity>(), row["rate"].Float, row["value"].Float);
}

/// <summary>A level of all traits: what it takes and what it gives.</summary>
/// <param name="Level">The level.</param>
/// <param name="Keys">How many keys it takes, all ever turned.</param>
/// <param name="Effects">What it gives, all levels before it included.</param>
public sealed record TraitLevelCsv(int Level, int Keys, IReadOnlyList<EffectData> Effects)
{
    public static TraitLevelCsv Read(TableRow row) => new(row.Level("level"), row["keys"].Int,
    [
        EffectData.OfStat(StatType.attack, row["attack"].Float),
        EffectData.OfStat(StatType.health, row["health"].Float),
    ]);
}

/// <summary>What so many traits of one people give together.</summary>
/// <param name="People">The people.</param>
/// <param name="SetRequired">How many it takes.</param>
/// <param name="Effect">The bonus.</param>
public sealed record TraitSynergyBuffCsv(TraitSynergy People, int SetRequired, EffectData Effect)
{
    public static TraitSynergyBuffCsv Read(TableRow row) =>
        new(row["people"].Enum<TraitSynergy>(), row["required"].Int, EffectData.Read(row["effect"]));
}
