using Direction.Message;
using Gear;
using Notification;
using Owned;
using Ring;
using UnlockFeature;

[assembly: SheetView<SheetEquipmentUI>(SheetType.sheet_equipment)]

namespace Gear;

/// <summary>The sheet with the hero's equipment, and below it tabs with all weapons, armors and rings.</summary>
public sealed class SheetEquipmentUI : Sheet
{
    private readonly HeroOverviewUI heroOverview;
    private readonly SheetCustomMenuBarController sheetController = new(
        isFrame: false,
        new SheetTab(SheetType.sheet_weapon, LocalizeConstant.WEAPON_TITLE) { Notification = NotificationType.weapon },
        new SheetTab(SheetType.sheet_armor, LocalizeConstant.ARMOR_TITLE) { Notification = NotificationType.armor },
        new SheetTab(SheetType.sheet_ring, LocalizeConstant.RING_TITLE)
        {
            Feature = FeatureType.ring,
            Notification = NotificationType.ring,
        })
    {
        Grow = 1,
    };

    public SheetEquipmentUI() => heroOverview = new HeroOverviewUI(OnClickItem);

    public override void WillEnter(object[] args)
    {
        heroOverview.LoadPreviewHero();
        if (args is [GoToItemMessage message])
        {
            sheetController.GoToSheet(message.SheetType, message.TargetId);
        }
        else
        {
            sheetController.WillEnter();
        }
    }

    protected override Node Build() => new Column { Gap = 18, Children = [heroOverview, sheetController] };

    private void OnClickItem(GearType type)
    {
        if (type == GearType.ring && PlayerService.RingService.GetEquippingRing() is { } ring)
        {
            ModalRingDetailUI.Open(ring.Id);
            return;
        }

        var items = type switch
        {
            GearType.weapon => PlayerService.GearService.Weapons,
            GearType.armor => PlayerService.GearService.Armors,
            _ => null,
        };
        if (items is { EquippedId: not OwnedConstant.NONE })
        {
            ModalOwnedDetail.Open(items.ResourceType, items.EquippedId);
        }
        else
        {
            sheetController.GoToSheet(type switch
            {
                GearType.weapon => SheetType.sheet_weapon,
                GearType.armor => SheetType.sheet_armor,
                _ => SheetType.sheet_ring,
            });
        }
    }
}
