using Cheat;
using Membership;
using Shop;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static MembershipService MembershipService => Get<MembershipService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMembershipCollection> MembershipCollection { get; } = new("player_membership");
}

public sealed partial class SideButtons
{
    public SideButton Membership { get; } = new(
        SideButtonPlace.membership, ModalType.modal_membership, LocalizeConstant.MENU_MEMBERSHIP)
    {
        Feature = FeatureType.membership,
        TimeLeft = static () => PlayerService.MembershipService.GetTimeRemain(),
        ReportClick = FirebaseButtonClickTracker.LogMainMenuMembership,
    };
}

public sealed partial class StartPopups
{
    public StartPopup MembershipDailyBonus { get; } = new StartPopup(StartPopupType.membership_daily_bonus, static () =>
        PlayerService.MembershipService.CanClaimDailyBonus()
            ? UIService.OpenActivityAsync(ActivityType.activity_membership_daily_bonus, playAnimation: false)
            : Task.CompletedTask)
        .EnqueueAfter<NewDayMessage>();
}

public sealed partial class PackRules
{
    public PackRule Membership { get; } =
        new(PackType.membership, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.membership));
}

public sealed partial class ResourceKinds
{
    public IReadOnlyList<ResourceKind> MembershipPerks { get; } =
    [
        MakePerk(ResourceType.membership_daily_reward, "icon_menu/gift"),
        MakePerk(ResourceType.membership_quick_explore, "icon_expedition/tower"),
        MakePerk(ResourceType.membership_sweep_dungeon, "icon_menu/dungeon"),
        MakePerk(ResourceType.membership_ring_dungeon_bonus, LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_ring_key)),
    ];
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Membership { get; } = new(CheatRowType.membership, "Member", static row =>
    {
        var days = row.AddNumber("days");
        row.AddButton("Add", () =>
        {
            CheatException.ThrowIfOutside(days.Value, 1, 3650, "Days");
            PlayerService.MembershipService.CheatDays(days.Value);
        });
        row.AddButton("End", () => PlayerService.MembershipService.CheatDays(0));
    });
}
