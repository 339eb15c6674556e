namespace Trait;

/// <summary>The player's saved traits, by slot. Slots without a trait are missing.</summary>
public sealed class PlayerTraitCollection : BasePlayerComponent
{
    public Dictionary<int, PlayerTrait> TraitSlots { get; } = [];

    /// <summary>The rarity at which automatic drawing stops.</summary>
    public TraitRarity TraitRarityAutoChange { get; set; }

    protected override void Describe(SavedFields fields)
    {
        fields.Items("trait_slot", TraitSlots, static trait => trait.Slot);
        TraitRarityAutoChange = fields.Value("trait_select_auto_change_rarity", TraitRarityAutoChange);
    }
}
