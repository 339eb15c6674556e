/*
 * Opens the idle rewards at the start, without animation, if they can be claimed; otherwise the
 * turn completes at once.
 */
namespace UI;

public sealed partial class StartPopups
{
    public StartPopup IdleRewards { get; } = new(StartPopupTurn.idle_rewards, static () =>
        PlayerService.IdleRewardService.IsCanActiveIdleReward()
            ? UIService.OpenActivityAsync(ActivityType.activity_idle_rewards, playAnimation: false)
            : Task.CompletedTask);
}
