using Cheat;
using Effect;
using Notification;
using Pet;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static PetService PetService => Get<PetService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerPetCollection> PetCollection { get; } = new("player_pets");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Pet { get; } = MakeForOwnedItems(
        ResourceType.pet, static () => PlayerService.PetService.Pets, ModalType.modal_pet_detail,
        LocalizeConstant.PET_NAME, LoadSpriteService.LoadPetIcon);
}

public sealed partial class EffectSources
{
    public EffectSource Pets { get; } = MakeForOwnedItems(EffectGroup.pets, ResourceType.pet);
}

public sealed partial class NotificationConditions
{
    public NotificationCondition PetEnhance { get; } = new(
        NotificationType.pet_enhance, FeatureType.pet, static () => PlayerService.PetService.Pets.CanEnhanceAll());

    public IReadOnlyList<NotificationCondition> PetSlots { get; } = MakeSlotConditions(
        NotificationType.pet_slot_1, FeatureType.pet_slot1, PlayerPetCollection.SLOT_MAX,
        static () => PlayerService.PetService.Pets);
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Pet { get; } = MakeForOwnedItems(CheatRowType.pet, "Pet", static () => PlayerService.PetService.Pets);
}
