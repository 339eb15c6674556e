using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public sealed partial class SideButtons
{
    public SideButton Roulette { get; } = new(
        SideButtonPlace.roulette, ModalType.modal_roulette, "feature_name_roulette")
    {
        Feature = FeatureType.roulette,
        Notification = NotificationType.roulette,
        Report = FirebaseButtonClickTracker.LogMainMenuRoulette,
    };
}
