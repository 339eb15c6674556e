using Mastery;
using Notification;

[assembly: SheetView<SheetMasteryUI>(SheetType.sheet_mastery)]

namespace UI;

/// <summary>The boards on which the levels of heroes are spent: mastery, and later ascension.</summary>
public sealed class SheetMasteryUI : Sheet
{
    private readonly PageSwitch pages;

    public SheetMasteryUI()
    {
        var service = PlayerService.MasteryService;
        var mastery = new PointBoardUI(service.Mastery, LocalizeConstant.CONFIRM_RESET_MASTERY);
        var ascension = new PointBoardUI(service.Ascension, LocalizeConstant.CONFIRM_RESET_ASCENSION);
        pages = new PageSwitch(
            new SwitchPage(Text(LocalizeConstant.FEATURE_NAME_MASTERY), mastery)
            {
                Notification = NotificationType.mastery_normal,
                Opened = mastery.Open,
            },
            new SwitchPage(Text(LocalizeConstant.ASCENSION), ascension)
            {
                Notification = NotificationType.mastery_ascension,
                WhyClosed = static () => MasteryService.IsAscensionOpen ? "" : Text(LocalizeConstant.ASCENSION_CLOSED),
                Opened = ascension.Open,
            });
    }

    public override void WillEnter(object[] args) => pages.Open(0);

    protected override Node Build() => pages;
}
