using Gear;
using Owned;

namespace UI;

/// <summary>What the hero wears, always as it is now.</summary>
public sealed class HeroGearUI : Row
{
    private readonly HeroEquipmentItemDetail weaponItem = new();
    private readonly HeroEquipmentItemDetail armorItem = new();
    private readonly HeroEquipmentItemDetail ringItem = new();

    /// <param name="clicked">Told the kind of gear that was tapped.</param>
    public HeroGearUI(Action<GearType> clicked)
    {
        Spread = true;
        weaponItem.Clicked = () => clicked(GearType.weapon);
        armorItem.Clicked = () => clicked(GearType.armor);
        ringItem.Clicked = () => clicked(GearType.ring);
        Children = [weaponItem, armorItem, ringItem];
    }

    protected override void Created() => WorldMessenger.Sub<OwnedItemsChange>(LoadData).AddTo(this);

    protected override void Enabled() => LoadData();

    private static void Load(HeroEquipmentItemDetail item, GearItems gear, Func<bool, string> type)
    {
        var id = gear.EquippedId;
        var isEmpty = id == OwnedConstant.NONE;
        item.InitData(
            LoadSpriteService.LoadIcon(gear.ResourceType, id), LoadSpriteService.LoadHolderRaritySprite(gear.GetRarity(id)),
            LoadSpriteService.LoadIconType(type(isEmpty)), gear.GetLevel(id), !isEmpty);
    }

    private void LoadData()
    {
        Load(weaponItem, PlayerService.GearService.Weapons, PathService.GetWeaponIconType);
        Load(armorItem, PlayerService.GearService.Armors, PathService.GetArmorIconType);
        ringItem.InitData(
            LoadSpriteService.LoadRingIcon(OwnedConstant.NONE), LoadSpriteService.LoadHolderRaritySprite(RarityEnum.none),
            LoadSpriteService.LoadIconType(PathService.GetRingIconType(getIconDefault: true)), 0, enableLevel: false);
    }
}
