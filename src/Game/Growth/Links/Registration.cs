using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public sealed partial class SideButtons
{
    public SideButton ItemLinking { get; } = new(
        SideButtonPlace.item_linking, ModalType.modal_linking, "feature_name_item_linking")
    {
        Feature = FeatureType.item_linking,
        Notification = NotificationType.item_linking,
        Report = FirebaseButtonClickTracker.LogMainMenuItemLinking,
    };
}
