using Gameplay;
using Owned;

namespace Character;

/// <summary>
/// Spawns the pet of the first pet slot beside the hero. It fights with the stats of all equipped pets.
/// </summary>
public sealed class PetManager : Component
{
    private const int FightingPetSlot = 1;
    private CharacterBridge? pet;

    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.pet_equipped, slot => OnPetChanged((int)slot));
        MessengerExtension.Sub(this, MessageId.pet_un_equipped, slot => OnPetChanged((int)slot));
    }

    protected override void Enabled() => SpawnPet();

    protected override void Disabled() => RemovePet();

    private void OnPetChanged(int slot)
    {
        if (slot == FightingPetSlot && IsEnabled)
        {
            RemovePet();
            SpawnPet();
        }
    }

    private void SpawnPet()
    {
        if (PlayerService.PetService.Pets.GetIdInSlot(FightingPetSlot) is var id and not OwnedConstant.NONE)
        {
            pet = GamePlayHelper.SpawnPet(Object.Position, id);
            pet.ReloadData();
            ((PetBehaviour)pet.CharacterBehaviour).StandBeside(Object.Get<CharacterBridge>()!);
        }
    }

    private void RemovePet()
    {
        pet?.DeSpawnCharacter();
        pet = null;
    }
}
