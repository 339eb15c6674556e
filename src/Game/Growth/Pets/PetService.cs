using Character;
using Effect;
using Notification;
using Owned;
using Player.Message;
using UnlockFeature;

namespace Pet;

/// <summary>The player's pets, and their stats in battle.</summary>
public sealed class PetService : PlayerServiceBase<PlayerPetCollection>
{
    private static readonly IReadOnlyList<PetType> NoType = [PetType.none];

    public PetService()
        : base(Saved.PetCollection)
    {
        Pets = new SlottedItems(
            ResourceType.pet, PetConfigData.Pets, () => Collection.PetOwned, () => Collection.PetSlots,
            SavePlayerCollection)
        {
            Found = static id => MessengerExtension.Pub(MessageId.pet_new_owned, id),
            Enhanced = static () => MessengerExtension.Pub(MessageId.pet_enhanced),
            Fused = static () => MessengerExtension.Pub(MessageId.pet_fused),
            Equipped = static (slot, _) => MessengerExtension.Pub(MessageId.pet_equipped, slot),
            UnEquipped = static (slot, _) => MessengerExtension.Pub(MessageId.pet_un_equipped, slot),
            Notifications = [NotificationType.pet_enhance, NotificationType.item_linking_pet],
            NameKey = LocalizeConstant.PET_TITLE,
            FirstSlotFeature = FeatureType.pet_slot1,
            PutsBestInFirstSlot = false,
            NotOwnedCode = LogicCode.PET_NOT_OWNED_YET,
            MaxLevelCode = LogicCode.PET_ALREADY_MAX_LEVEL,
            AlreadyEquippedCode = LogicCode.PET_ALREADY_EQUIPPED,
            SlotLockedCode = LogicCode.PET_SLOT_IS_NOT_UNLOCKED,
        };
        UpdateDerivedValues();

        // The attack of pets is a share of the hero's, so whatever changes the hero's attack changes theirs.
        WorldMessenger.Sub<PlayerStatChange>(PublishStats);
        WorldMessenger.Sub<ChangeHeroMessage>(PublishStats);
        WorldMessenger.Sub<PlayerStatEnhanceMessage>(static message =>
        {
            if (message.StatType == StatType.attack)
            {
                PublishStats();
            }
        });
    }

    public PetConfigData PetConfigData { get; } = Singleton.Of<LoadResourceService>().LoadCsv<PetConfigData>();

    public SlottedItems Pets { get; }

    /// <summary>The types of a pet.</summary>
    public IReadOnlyList<PetType> GetPetType(int petId) =>
        PetConfigData.TryGetPetCommonConfig(petId, out var pet) ? pet.PetType : NoType;

    /// <summary>The number of equipped pets of each type.</summary>
    public Dictionary<PetType, int> GetEquippedPetTypeByNumber() => Pets.EquippedIds.SelectMany(GetPetType)
        .Where(static type => type != PetType.none).CountBy(static type => type).ToDictionary();

    /// <summary>The stats of a pet in battle, from the hero's present attack and with all lasting bonuses for pets.</summary>
    public Stats GetPetGameplayStat(int petId)
    {
        var stats = PetConfigData.TryGetPetCommonConfig(petId, out var pet)
            ? pet.GetPetStats(Pets.GetLevel(petId))
            : new Stats();
        stats.ReplaceStat(
            StatType.attack,
            PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) * stats.GetStat(StatType.attack));
        return EffectHelper.GetStatChangeFromEffects(GetPassiveEffects(petId), stats);
    }

    protected override void UpdateDerivedValues() => Pets.Reload();

    private static void PublishStats() => MessengerExtension.Pub(MessageId.pet_stat_change);

    private List<EffectData> GetPassiveEffects(int petId)
    {
        var effectService = PlayerService.EffectService;
        return
        [
            .. effectService.GetEffectData(EffectType.pet_stat_change),
            .. GetEffectsOnType(EffectType.pet_type_attack_speed_change, StatType.attack_speed),
            .. GetEffectsOnType(EffectType.pet_type_attack_change, StatType.attack),
        ];

        IEnumerable<EffectData> GetEffectsOnType(EffectType type, StatType stat) => effectService.GetEffectData(type)
            .Where(effect => GetPetType(petId).Contains((PetType)effect.EffectTargetId))
            .Select(effect => effect with { EffectType = EffectType.pet_stat_change, EffectTargetId = (int)stat });
    }
}
