using Gear;
using Owned;
using Ring;
using Ring.Message;

namespace UI;

/// <summary>The cards of the hero's weapon, armor and ring. They update by themselves.</summary>
public sealed class HeroGearUI : Row
{
    private const float CardSize = 170;

    private readonly ItemCard weaponItem = new(CardSize);
    private readonly ItemCard armorItem = new(CardSize);
    private readonly RingItemElement ringItem = new(CardSize);

    /// <param name="clicked">Called with the kind of gear that was clicked.</param>
    public HeroGearUI(Action<GearType> clicked)
    {
        SpreadsChildren = true;
        weaponItem.Clicked = () => clicked(GearType.weapon);
        armorItem.Clicked = () => clicked(GearType.armor);
        ringItem.Clicked = () => clicked(GearType.ring);
        Children = [weaponItem, armorItem, ringItem];
    }

    protected override void Created()
    {
        WorldMessenger.Sub<OwnedItemsChange>(LoadData).AddTo(this);
        WorldMessenger.Sub<RingEquippedMessage>(LoadData).AddTo(this);
        WorldMessenger.Sub<RingEnhanceMessage>(LoadData).AddTo(this);
    }

    protected override void Enabled() => LoadData();

    private static void ShowGear(ItemCard item, GearItems gear, Func<bool, string> getBadge)
    {
        var id = gear.EquippedId;
        var isEmpty = id == OwnedConstant.NONE;
        item.SetPicture(LoadSpriteService.LoadIcon(gear.ResourceType, id), gear.GetRarity(id));
        item.SetCornerPicture(LoadSpriteService.LoadIconType(getBadge(isEmpty)));
        item.SetLevel(isEmpty ? 0 : gear.GetLevel(id));
    }

    private void LoadData()
    {
        ShowGear(weaponItem, PlayerService.GearService.Weapons, PathService.GetWeaponIconType);
        ShowGear(armorItem, PlayerService.GearService.Armors, PathService.GetArmorIconType);
        var ring = PlayerService.RingService.GetEquippingRing();
        ringItem.LoadData(ring);
        ringItem.SetCornerPicture(LoadSpriteService.LoadIconType(PathService.GetRingIconType(ring is null)));
    }
}
