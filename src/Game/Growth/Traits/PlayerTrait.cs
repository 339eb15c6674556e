namespace Trait;

/// <summary>The saved trait in one of the player's slots.</summary>
public sealed class PlayerTrait : ISaved
{
    /// <summary>The number of the trait slot, from 1.</summary>
    public int Slot { get; set; }

    public int ID { get; set; }

    /// <summary>Whether the trait is locked, so that it stays when the player draws new traits.</summary>
    public bool TraitLocked { get; set; } = true;

    public TraitRarity TraitRarity { get; set; }

    public TraitSynergy TraitSynergy { get; set; }

    public void Describe(SavedFields fields)
    {
        Slot = fields.Value("slot", Slot);
        ID = fields.Value("trait_id", ID);
        TraitLocked = fields.Value("trait_locked", TraitLocked);
        TraitRarity = fields.Value("trait_rarity", TraitRarity);
        TraitSynergy = fields.Value("trait_synergy", TraitSynergy);
    }
}
