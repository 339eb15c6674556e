using Diary;
using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static DiaryService DiaryService => Get<DiaryService>();
}

public sealed partial class SideButtons
{
    public SideButton Diary { get; } = new(SideButtonPlace.diary, ModalType.modal_diary, "feature_name_diary")
    {
        Feature = FeatureType.diary,
        Notification = NotificationType.diary,
        Report = FirebaseButtonClickTracker.LogMainMenuDiary,
    };
}
