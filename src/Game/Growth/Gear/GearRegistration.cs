using Cheat;
using Effect;
using Gear;
using Notification;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static GearService GearService => Get<GearService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerGearCollection> GearCollection { get; } = new("player_gears");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Weapon { get; } = MakeForOwnedItems(
        ResourceType.gear_weapon, static () => PlayerService.GearService.Weapons, ModalType.modal_weapon_detail,
        LocalizeConstant.WEAPON_NAME, LoadSpriteService.LoadWeaponIcon);

    public ResourceKind Armor { get; } = MakeForOwnedItems(
        ResourceType.gear_armor, static () => PlayerService.GearService.Armors, ModalType.modal_armor_detail,
        LocalizeConstant.ARMOR_NAME, LoadSpriteService.LoadArmorIcon);
}

public sealed partial class EffectSources
{
    public EffectSource Weapons { get; } = MakeForOwnedItems(EffectGroup.gear, ResourceType.gear_weapon);

    public EffectSource Armors { get; } = MakeForOwnedItems(EffectGroup.gear, ResourceType.gear_armor);
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Weapon { get; } = new(
        NotificationType.weapon, FeatureType.item, static () => PlayerService.GearService.Weapons.CanShowNoti());

    public NotificationCondition Armor { get; } = new(
        NotificationType.armor, FeatureType.item, static () => PlayerService.GearService.Armors.CanShowNoti());
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Weapon { get; } =
        MakeForOwnedItems(CheatRowType.weapon, "Weapon", static () => PlayerService.GearService.Weapons);

    public CheatRowDefinition Armor { get; } =
        MakeForOwnedItems(CheatRowType.armor, "Armor", static () => PlayerService.GearService.Armors);
}
