using Gear.Message;
using Notification;

namespace Gear;

/// <summary>The player's weapons and armors.</summary>
public sealed class GearService : PlayerServiceBase<PlayerGearCollection>
{
    public GearService()
        : base(Saved.GearCollection)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<GearConfigData>();
        Weapons = new GearItems(
            ResourceType.gear_weapon, config.Weapons, () => Collection.Weapons, SavePlayerCollection)
        {
            Found = static _ => WorldMessenger.Pub(default(EarnNewGear)),
            Enhanced = static () => WorldMessenger.Pub(default(GearWeaponEnhance)),
            Fused = static () => WorldMessenger.Pub(default(GearWeaponFuse)),
            Equipped = static id => WorldMessenger.Pub(new GearWeaponEquipped(id)),
            Notifications = [NotificationType.weapon, NotificationType.item_linking_weapon],
            NameKey = LocalizeConstant.WEAPON_TITLE,
            NotOwnedCode = LogicCode.GEAR_NOT_OWNED_YET,
        };
        Armors = new GearItems(ResourceType.gear_armor, config.Armors, () => Collection.Armors, SavePlayerCollection)
        {
            Found = static _ => WorldMessenger.Pub(default(EarnNewGear)),
            Enhanced = static () => WorldMessenger.Pub(default(GearArmorEnhance)),
            Fused = static () => WorldMessenger.Pub(default(GearArmorFuse)),
            Equipped = static id => WorldMessenger.Pub(new GearArmorEquipped(id)),
            Notifications = [NotificationType.armor],
            NameKey = LocalizeConstant.ARMOR_TITLE,
            NotOwnedCode = LogicCode.GEAR_NOT_OWNED_YET,
        };
        UpdateDerivedValues();
    }

    public GearItems Weapons { get; }

    public GearItems Armors { get; }

    protected override void UpdateDerivedValues()
    {
        Weapons.Reload();
        Armors.Reload();
    }
}
