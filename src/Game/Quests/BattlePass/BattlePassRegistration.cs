using BattlePass;
using Cheat;
using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static BattlePassService BattlePassService => Get<BattlePassService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerBattlePassCollection> BattlePassCollection { get; } = new("player_battle_pass");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition BattlePassReward { get; } = new(
        NotificationType.event_battle_pass_reward, FeatureType.battle_pass,
        static () => PlayerService.BattlePassService.IsHaveClaimableReward());

    public NotificationCondition BattlePassQuest { get; } = new(
        NotificationType.event_battle_pass_quest, FeatureType.battle_pass,
        static () => PlayerService.BattlePassService.IsHaveClaimableQuest());
}

public sealed partial class SideButtons
{
    public SideButton BattlePass { get; } = new(
        SideButtonPlace.battle_pass, ModalType.modal_battle_pass, LocalizeConstant.MENU_BATTLE_PASS)
    {
        Feature = FeatureType.battle_pass,
        Notification = NotificationType.event_battle_pass,
        IsOffered = static () => PlayerService.BattlePassService.IsOffered,
        TimeLeft = static () => PlayerService.BattlePassService.IsLastChance
            ? PlayerService.BattlePassService.GetRemainTimeToEndSeason()
            : TimeSpan.Zero,
        Clicked = static () => ModalBattlePassMain.Open(FirebaseButtonClickTracker.LogMainMenuBattlePass).Forget(),
    };
}

public sealed partial class CheatRows
{
    public CheatRowDefinition BattlePass { get; } = new(CheatRowType.battle_pass, "Battle pass", static row =>
    {
        var number = row.AddNumber("number");
        row.AddButton("Level", () => PlayerService.BattlePassService.CheatLevelBp(number.Value));
        row.AddButton("Exp", () => PlayerService.BattlePassService.CheatExp(number.Value));
        row.AddButton("Premium", PlayerService.BattlePassService.CheatPremium);
    });
}
