using ItemLinking;
using Notification;

[assembly: ModalView<ModalLinkingUI>(ModalType.modal_linking)]

namespace ItemLinking;

/// <summary>The modal with the link sets, with tabs for weapons, skills and pets.</summary>
public sealed class ModalLinkingUI : Modal
{
    private readonly SheetCustomMenuBarController sheetController = new(
        isFrame: false,
        new SheetTab(SheetType.sheet_linking_gear_weapon, LocalizeConstant.WEAPON_TITLE)
        {
            Notification = NotificationType.item_linking_weapon,
        },
        new SheetTab(SheetType.sheet_linking_skill, "feature_name_skill") { Notification = NotificationType.item_linking_skill },
        new SheetTab(SheetType.sheet_linking_pet, "feature_name_pet") { Notification = NotificationType.item_linking_pet })
    {
        Grow = 1,
        Gap = 18,
    };

    public override void Initialize(object[] args) => sheetController.GoToFirstSheet();

    protected override Node Build() => new ModalPanel(Text("feature_name_item_linking"))
    {
        Hue = Hues.Items,
        TitleIcon = "icon_menu/item_linking",
        HasCloseButton = true,
        Anchor = Anchor.FillHeight,
        Margin = (0, 197),
        MaxHeight = 2440,
        Padding = (ModalPanel.SidePadding, 96, ModalPanel.SidePadding, 30),
        Children = [sheetController],
    };
}
