using IdleReward;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static IdleRewardService IdleRewardService => Get<IdleRewardService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerIdleRewardCollection> IdleRewardCollection { get; } = new("player_idle_reward");
}

public sealed partial class StartPopups
{
    public StartPopup IdleRewards { get; } = new(StartPopupType.idle_rewards, static () =>
        PlayerService.IdleRewardService.IsCanActiveIdleReward()
            ? UIService.OpenActivityAsync(ActivityType.activity_idle_rewards, playAnimation: false)
            : Task.CompletedTask);
}

public sealed partial class SideButtons
{
    public SideButton IdleReward { get; } = new(
        SideButtonPlace.idle_reward, ModalType.modal_idle_rewards, LocalizeConstant.MENU_IDLE_REWARD)
    {
        Feature = FeatureType.idle_reward,
        IsOffered = static () => PlayerService.IdleRewardService.IsCanActiveIdleReward(),
        ReportClick = FirebaseButtonClickTracker.LogMainMenuIdleReward,
    };
}
