using BattlePass;
using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static BattlePassService BattlePassService => Get<BattlePassService>();
}

public sealed partial class SideButtons
{
    public SideButton BattlePass { get; } = new(
        SideButtonPlace.battle_pass, ModalType.modal_battle_pass, LocalizeConstant.MENU_BATTLE_PASS)
    {
        Feature = FeatureType.battle_pass,
        Notification = NotificationType.event_battle_pass,
        Report = FirebaseButtonClickTracker.LogMainMenuBattlePass,
    };
}
