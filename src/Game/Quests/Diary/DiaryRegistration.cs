using Diary;
using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static DiaryService DiaryService => Get<DiaryService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerDiaryCollection> DiaryCollection { get; } = new("player_diary");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Diary { get; } = new(
        NotificationType.diary, FeatureType.diary, static () => PlayerService.DiaryService.CanShowNotification());
}

public sealed partial class SideButtons
{
    public SideButton Diary { get; } = new(SideButtonPlace.diary, ModalType.modal_diary, "feature_name_diary")
    {
        Feature = FeatureType.diary,
        Notification = NotificationType.diary,
        IsOffered = static () => PlayerService.DiaryService.IsOpenEvent(),
        ReportClick = FirebaseButtonClickTracker.LogMainMenuDiary,
    };
}
