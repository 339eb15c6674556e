using Ads;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Claims the pay for resting as soon as an ad can add to it.</summary>
    public Habit TakeRestPay { get; } = new(FeatureType.idle_reward, static () =>
    {
        var service = PlayerService.IdleRewardService;
        if (service.CanHaveExtraRewards() &&
            Singleton.Of<NightPay>().Take().LogicCode == LogicCode.IDLE_REWARD_SUCCESS_WITH_EXTRA_REWARDS && AdPatience.IsLeftForMore)
        {
            AdPatience.Watch(AdPlacementType.idle_reward, () => service.OnWatchAdSuccessClaimExtraReward());
        }
    });
}
