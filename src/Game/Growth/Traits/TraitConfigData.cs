using Effect;

namespace Trait;

/// <summary>All traits, their grades, and what peoples and levels give.</summary>
public sealed class TraitConfigData : IConfigData<TraitConfigData>
{
    private readonly ILookup<TraitSynergy, TraitSynergyBuffCsv> peoples;

    private TraitConfigData(Content content)
    {
        Traits = content.Table("traits").Read(TraitBuffCsv.Read);
        Rarities = content.Table("trait_rarities").Read(TraitRarityRateCsv.Read);
        Levels = content.Table("trait_levels").Read(TraitLevelCsv.Read);
        peoples = content.Table("trait_peoples").Read(TraitSynergyBuffCsv.Read).ToLookup(static row => row.People);
    }

    public IReadOnlyList<TraitBuffCsv> Traits { get; }

    /// <summary>The grades, the lowest first.</summary>
    public IReadOnlyList<TraitRarityRateCsv> Rarities { get; }

    /// <summary>The levels that turned keys raise.</summary>
    public IReadOnlyList<TraitLevelCsv> Levels { get; }

    public static TraitConfigData Load(Content content) => new(content);

    /// <summary>The steps of a people, from few to many.</summary>
    public IEnumerable<TraitSynergyBuffCsv> GetSteps(TraitSynergy people) => peoples[people];

    /// <summary>The highest step that so many traits of a people reach, or none. Steps don't add up.</summary>
    public TraitSynergyBuffCsv? GetStep(TraitSynergy people, int number) =>
        peoples[people].Where(step => step.SetRequired <= number).MaxBy(static step => step.SetRequired);

    /// <summary>What a trait gives at a grade; nothing if there is none with this id any more.</summary>
    public EffectData? GetEffect(int id, TraitRarity rarity)
    {
        var value = (Rarities.FirstOrDefault(row => row.Rarity == rarity) ?? Rarities[0]).Value;
        return Traits.FirstOrDefault(trait => trait.Id == id)?.Effect is { } effect
            ? effect with { EffectValue = effect.EffectValue * value }
            : null;
    }
}
