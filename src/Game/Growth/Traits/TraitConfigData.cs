using Effect;

namespace Trait;

/// <summary>The tables of traits: their bonuses, rarities and synergies.</summary>
public sealed class TraitConfigData : IConfigData<TraitConfigData>
{
    private readonly ILookup<TraitSynergy, TraitSynergyBuffCsv> synergies;

    private TraitConfigData(Content content)
    {
        Traits = content.ReadTable("traits").Read(TraitBuffCsv.Read);
        Rarities = content.ReadTable("trait_rarities").Read(TraitRarityRateCsv.Read);
        synergies = content.ReadTable("trait_peoples").Read(TraitSynergyBuffCsv.Read).ToLookup(static row => row.Synergy);
    }

    public IReadOnlyList<TraitBuffCsv> Traits { get; }

    /// <summary>The rarities of traits, the lowest first.</summary>
    public IReadOnlyList<TraitRarityRateCsv> Rarities { get; }

    public static TraitConfigData Load(Content content) => new(content);

    /// <summary>The bonuses for several traits of one synergy, from few traits to many.</summary>
    public IEnumerable<TraitSynergyBuffCsv> GetSynergyBonuses(TraitSynergy synergy) => synergies[synergy];

    /// <summary>
    /// The highest bonus for this number of traits of a synergy, or null. It replaces the lower ones.
    /// </summary>
    public TraitSynergyBuffCsv? GetSynergyBonus(TraitSynergy synergy, int count) =>
        synergies[synergy].Where(step => step.SetRequired <= count).MaxBy(static step => step.SetRequired);

    /// <summary>The bonus of a trait of a rarity, or null if the tables no longer have this id.</summary>
    public EffectData? GetEffect(int id, TraitRarity rarity)
    {
        var value = (Rarities.FirstOrDefault(row => row.Rarity == rarity) ?? Rarities[0]).Value;
        return Traits.FirstOrDefault(trait => trait.Id == id)?.Effect is { } effect
            ? effect with { EffectValue = effect.EffectValue * value }
            : null;
    }
}
