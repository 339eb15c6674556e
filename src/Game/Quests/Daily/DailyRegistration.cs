using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public sealed partial class SideButtons
{
    public SideButton DailyQuest { get; } = new(
        SideButtonPlace.daily_quest, ModalType.modal_daily_quest, LocalizeConstant.MENU_DAILY_QUEST)
    {
        Feature = FeatureType.daily_quest,
        Notification = NotificationType.daily_quest,
        ReportClick = FirebaseButtonClickTracker.LogMainMenuDailyQuest,
    };
}
