using Ads;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Claims the idle rewards as soon as an ad gives additional ones.</summary>
    public Habit ClaimIdleRewards { get; } = new(FeatureType.idle_reward, static () =>
    {
        var service = PlayerService.IdleRewardService;
        if (service.CanHaveExtraRewards() &&
            Singleton.Of<OvernightRewards>().Claim().LogicCode == LogicCode.IDLE_REWARD_SUCCESS_WITH_EXTRA_REWARDS &&
            AdBudget.HasExtraAdsLeft)
        {
            AdBudget.TryWatch(AdPlacementType.idle_reward, () => service.OnWatchAdSuccessClaimExtraReward());
        }
    });
}
