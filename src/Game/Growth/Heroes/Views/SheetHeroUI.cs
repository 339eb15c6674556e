using Direction.Message;
using Notification;
using UnlockFeature;

[assembly: SheetView<SheetHeroUI>(SheetType.sheet_hero)]

namespace UI;

/// <summary>The sheet about heroes, with tabs for their overview, list, mastery, relics and traits.</summary>
public sealed class SheetHeroUI : Sheet
{
    private readonly SheetCustomMenuBarController sheetController = new(
        isFrame: true,
        new(SheetType.sheet_hero_infor, LocalizeConstant.HERO_OVERVIEW) { Notification = NotificationType.hero_info },
        new(SheetType.sheet_character, "feature_name_change_hero")
        {
            Feature = FeatureType.change_hero,
            Notification = NotificationType.hero_change,
        },
        new(SheetType.sheet_mastery, "feature_name_mastery")
        {
            Feature = FeatureType.mastery,
            Notification = NotificationType.mastery,
        },
        new(SheetType.sheet_relic, "feature_name_relic") { Feature = FeatureType.relic, Notification = NotificationType.relic },
        new(SheetType.sheet_trait, "feature_name_trait") { Feature = FeatureType.trait });

    public SheetHeroUI() => PaletteSwap = Hues.GetPaletteSwap(Hues.Home);

    public override void WillEnter(object[] args)
    {
        if (args is [GotoHeroMessage message])
        {
            sheetController.GoToSheet(message.SheetType, message.TargetId);
        }
        else
        {
            sheetController.WillEnter();
        }
    }

    protected override Node Build() => sheetController;
}
