using Owned;

namespace Pet;

/// <summary>The player's saved pets, and those in the slots. The pet in the first slot is the leader.</summary>
public sealed class PlayerPetCollection : BasePlayerComponent
{
    public const int SLOT_MAX = 5;

    public OwnedStock PetOwned { get; } = new("type");

    public OwnedSlots PetSlots { get; } = new(SLOT_MAX, "pet_id");

    protected override void Describe(SavedFields fields)
    {
        PetOwned.Describe(fields, "pet_owned");
        PetSlots.Describe(fields, "pet_slot");
    }
}
