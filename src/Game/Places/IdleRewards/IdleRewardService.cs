using IdleReward.Message;
using Tracking;
using UnlockFeature;

namespace IdleReward;

/// <summary>
/// Idle rewards (offline rewards): gold, trait keys and items for the time since the player last claimed them, whether
/// the game was open or not.
/// </summary>
public sealed class IdleRewardService : PlayerServiceBase<PlayerIdleRewardCollection>
{
    private readonly IdleRewardConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<IdleRewardConfigData>();
    private IReadOnlyList<ResourceItem> extraRewards = [];

    public IdleRewardService()
        : base(Saved.IdleRewardCollection) => UpdateDerivedValues();

    // If the clock was ahead at the last claim, the time counts from now. Otherwise there would be no rewards until the
    // clock has caught up.
    private DateTime LastClaimedTime
    {
        get
        {
            var correctedTime = TimeService.CorrectSavedTime(Collection.LastClaimedTime);
            if (correctedTime != Collection.LastClaimedTime)
            {
                Collection.LastClaimedTime = correctedTime;
                SavePlayerCollection();
            }

            return TimeService.ClampToNow(correctedTime);
        }
    }

    /// <summary>Returns the seconds since the last claim, up to the longest time that is rewarded.</summary>
    public double GetCurrentIdleTime() =>
        Math.Min((TimeService.CurrentTime - LastClaimedTime).TotalSeconds, GetIdleTimeMax());

    public double GetIdleTimeMax() => config.Config.IdleTimeMax;

    /// <summary>Whether there are idle rewards to claim.</summary>
    public bool IsCanActiveIdleReward() =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.idle_reward) &&
        GetCurrentIdleTime() >= config.Config.IdleTimeMin;

    /// <summary>Returns the time until there are idle rewards again.</summary>
    public TimeSpan GetTimeToReward() =>
        LastClaimedTime + TimeSpan.FromSeconds(config.Config.IdleTimeMin) - TimeService.CurrentTime;

    /// <summary>Whether an ad gives additional rewards.</summary>
    public bool CanHaveExtraRewards() => GetCurrentIdleTime() >= config.Config.IdleTimeExtraReward;

    /// <summary>Returns the rewards of a stage for a time in seconds. The items are random in each call.</summary>
    public IReadOnlyList<ResourceItem> GetIdleReward(int campaignLevel, double idleTime)
    {
        var row = config.GetIdleRewardCsv(campaignLevel);
        var timeShare = (float)(idleTime / GetIdleTimeMax());
        return [.. row.GetMoneyRewards(timeShare), .. Singleton.Of<ItemRandomService>().RandomItems(row.GetItemRewardNumber(timeShare))];
    }

    /// <summary>
    /// Returns the idle gold of the highest stage for a time in seconds. Other features give it as a reward, too.
    /// </summary>
    public ResourceItem GetGoldReward(float idleTime) =>
        config.GetIdleRewardCsv(PlayerService.CampaignService.GetMaxStage()).GetGoldReward(idleTime / config.Config.IdleTimeMax);

    /// <summary>Gives the idle rewards, and restarts the time that counts for the next ones.</summary>
    public IdleRewardResultCode OnClickClaimReward()
    {
        if (!IsCanActiveIdleReward())
        {
            return new IdleRewardResultCode(LogicCode.IDLE_REWARD_NOT_REACH_MIN_TIME);
        }

        var campaign = PlayerService.CampaignService;
        var idleTime = GetCurrentIdleTime();
        var rewards = GetIdleReward(campaign.GetMaxStage(), idleTime);
        extraRewards = CanHaveExtraRewards() ? GetIdleReward(campaign.GetCurrentStage(), idleTime / 2) : [];
        ResourceService.AddAll(rewards, EarnSource.idle_reward, null, ResourceFromType.normal);
        Collection.LastClaimedTime = TimeService.CurrentTime;
        SavePlayerCollection();
        WorldMessenger.Pub(default(IdleRewardObtain));
        return new IdleRewardResultCode(
            extraRewards.Count > 0 ? LogicCode.IDLE_REWARD_SUCCESS_WITH_EXTRA_REWARDS : LogicCode.SUCCESS)
        {
            Rewards = rewards,
            RewardExtra = extraRewards,
        };
    }

    /// <summary>Gives the additional rewards of the last claim, once.</summary>
    public IdleRewardResultCode OnWatchAdSuccessClaimExtraReward()
    {
        var rewards = extraRewards;
        extraRewards = [];
        if (rewards.Count == 0)
        {
            return new IdleRewardResultCode(LogicCode.IDLE_REWARD_NOT_HAVE_EXTRA_REWARDS_TO_CLAIM);
        }

        ResourceService.AddAll(rewards, EarnSource.idle_reward, null, ResourceFromType.ads);
        return new IdleRewardResultCode(LogicCode.SUCCESS) { RewardExtra = rewards };
    }

    protected override void UpdateDerivedValues()
    {
        extraRewards = [];

        // For a new player, the time that is rewarded starts now.
        if (Saved.IdleRewardCollection.SnapshotFromDevice is null)
        {
            Collection.LastClaimedTime = TimeService.CurrentTime;
            SavePlayerCollection();
        }
    }
}
