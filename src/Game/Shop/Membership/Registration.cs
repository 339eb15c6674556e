using Tracking;
using UnlockFeature;

namespace PlayerData;

public sealed partial class SideButtons
{
    public SideButton Membership { get; } = new(
        SideButtonPlace.membership, ModalType.modal_membership, LocalizeConstant.MENU_MEMBERSHIP)
    {
        Feature = FeatureType.membership,
        Report = FirebaseButtonClickTracker.LogMainMenuMembership,
    };
}
