using Direction.Message;
using Notification;
using UnlockFeature;

[assembly: SheetView<SheetItemUI>(SheetType.sheet_item)]

namespace UI;

/// <summary>The hero's gear, skills and pets, in tabs.</summary>
public sealed class SheetItemUI : Sheet
{
    private static readonly SheetTab[] Tabs =
    [
        new(SheetType.sheet_equipment, LocalizeConstant.MENU_GEAR) { Notification = NotificationType.equipment },
        new(SheetType.sheet_skill, "feature_name_skill") { Feature = FeatureType.skill, Notification = NotificationType.skill },
        new(SheetType.sheet_pet, "feature_name_pet") { Feature = FeatureType.pet, Notification = NotificationType.pet },
    ];

    private readonly SheetCustomMenuBarController sheetController = new(isFrame: true, Tabs);

    public SheetItemUI() => PaletteSwap = Hues.GetPaletteSwap(Hues.Items);

    public override void WillEnter(object[] args)
    {
        if (args is not [GoToItemMessage message])
        {
            sheetController.WillEnter();
        }
        else if (message.SheetType is SheetType.sheet_weapon or SheetType.sheet_armor or SheetType.sheet_ring)
        {
            sheetController.GoToSheet(SheetType.sheet_equipment, message);
        }
        else
        {
            sheetController.ForceGoToSheet(message.SheetType, message.TargetId);
        }
    }

    protected override Node Build() => sheetController;
}
