using Membership;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static MembershipService MembershipService => Get<MembershipService>();
}

public sealed partial class SideButtons
{
    public SideButton Membership { get; } = new(
        SideButtonPlace.membership, ModalType.modal_membership, LocalizeConstant.MENU_MEMBERSHIP)
    {
        Feature = FeatureType.membership,
        Report = FirebaseButtonClickTracker.LogMainMenuMembership,
    };
}

public sealed partial class ResourceKinds
{
    public IReadOnlyList<ResourceKind> MembershipPerks { get; } =
    [
        Perk(ResourceType.membership_daily_reward, "icon_menu/gift"),
        Perk(ResourceType.membership_quick_explore, "icon_expedition/tower"),
        Perk(ResourceType.membership_sweep_dungeon, "icon_menu/dungeon"),
        Perk(ResourceType.membership_ring_dungeon_bonus, LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_ring_key)),
    ];
}
