using AssetLoad;
using Engine;
using Gear;
using Gear.Message;
using Owned;
using PlayerData;
using PubSub;
using Utils;

namespace UI;

/// <summary>What the hero wears, always as it is now.</summary>
public sealed class HeroGearUI : Row
{
    private readonly HeroEquipmentItemDetail weaponItem = new();
    private readonly HeroEquipmentItemDetail armorItem = new();

    /// <param name="clicked">Told the kind of gear that was tapped.</param>
    public HeroGearUI(Action<GearType> clicked)
    {
        Gap = 24;
        weaponItem.Clicked = () => clicked(GearType.weapon);
        armorItem.Clicked = () => clicked(GearType.armor);
        weaponItem.Add(new Entrance(SheetType.sheet_weapon));
        armorItem.Add(new Entrance(SheetType.sheet_armor));
        Children = [weaponItem, armorItem];
    }

    protected override void Created()
    {
        WorldMessenger.Sub<GearWeaponEquipped>(LoadWeaponDetail).AddTo(this);
        WorldMessenger.Sub<GearWeaponEnhance>(LoadWeaponDetail).AddTo(this);
        WorldMessenger.Sub<GearArmorEquipped>(LoadArmorDetail).AddTo(this);
        WorldMessenger.Sub<GearArmorEnhance>(LoadArmorDetail).AddTo(this);
    }

    protected override void Enabled()
    {
        LoadWeaponDetail();
        LoadArmorDetail();
    }

    private static void Load(HeroEquipmentItemDetail item, GearItems gear, Func<int, string> icon, Func<bool, string> type)
    {
        var id = gear.EquippedId;
        var isEmpty = id == OwnedConstant.NONE;
        item.InitData(icon(id), LoadSpriteService.LoadHolderRaritySprite(gear.GetRarity(id)),
            LoadSpriteService.LoadIconType(type(isEmpty)), gear.GetLevel(id), !isEmpty);
    }

    private void LoadWeaponDetail() => Load(
        weaponItem, PlayerService.GearService.Weapons, LoadSpriteService.LoadWeaponIcon, PathService.GetWeaponIconType);

    private void LoadArmorDetail() => Load(
        armorItem, PlayerService.GearService.Armors, LoadSpriteService.LoadArmorIcon, PathService.GetArmorIconType);
}
