using Effect;

namespace Trait;

/// <summary>A row of the table of traits.</summary>
/// <param name="Id">The id, which is saved.</param>
/// <param name="Effect">The bonus, which is multiplied by <see cref="TraitRarityRateCsv.Value"/>.</param>
public sealed record TraitBuffCsv(int Id, EffectData Effect)
{
    public static TraitBuffCsv Read(TableRow row) => new(row.Key("id").Int, EffectData.Read(row["effect"]));
}

/// <summary>A rarity of traits.</summary>
/// <param name="Rarity">The rarity.</param>
/// <param name="Rate">The chance to draw it, relative to the rates of all rarities.</param>
/// <param name="Value">The factor for the bonuses of traits.</param>
public sealed record TraitRarityRateCsv(TraitRarity Rarity, float Rate, float Value)
{
    public static TraitRarityRateCsv Read(TableRow row) =>
        new(row.Key("rarity").Enum<TraitRarity>(), row["rate"].Float, row["value"].Float);
}

/// <summary>A bonus for several traits of one synergy.</summary>
/// <param name="Synergy">The synergy.</param>
/// <param name="SetRequired">How many traits it needs.</param>
/// <param name="Effect">The bonus.</param>
public sealed record TraitSynergyBuffCsv(TraitSynergy Synergy, int SetRequired, EffectData Effect)
{
    public static TraitSynergyBuffCsv Read(TableRow row) =>
        new(row["people"].Enum<TraitSynergy>(), row["required"].Int, EffectData.Read(row["effect"]));
}
