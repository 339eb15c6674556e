using IdleReward.Message;
using Tracking;
using UnlockFeature;

namespace IdleReward;

/// <summary>Pays the player for resting, however well they did it.</summary>
public sealed class IdleRewardService : PlayerServiceBase<PlayerIdleRewardCollection>
{
    private readonly IdleRewardConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<IdleRewardConfigData>();
    private IReadOnlyList<ResourceItem> extraRewards = [];

    public IdleRewardService()
        : base(Saved.IdleRewardCollection) => Derive();

    // One that was claimed under a clock that was ahead begins now, or nothing would be paid until that time has come.
    private DateTime LastClaimedTime
    {
        get
        {
            var claimed = TimeService.SetRight(Collection.LastClaimedTime);
            if (claimed != Collection.LastClaimedTime)
            {
                Collection.LastClaimedTime = claimed;
                SavePlayerCollection();
            }

            return TimeService.NotAhead(claimed);
        }
    }

    /// <summary>The seconds of rest that count, up to a full one.</summary>
    public double GetCurrentIdleTime() =>
        Math.Min((TimeService.CurrentTime - LastClaimedTime).TotalSeconds, GetIdleTimeMax());

    public double GetIdleTimeMax() => config.Config.IdleTimeMax;

    /// <summary>Whether the player has rested long enough to be paid.</summary>
    public bool IsCanActiveIdleReward() =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.idle_reward) &&
        GetCurrentIdleTime() >= config.Config.IdleTimeMin;

    /// <summary>How long it takes until there is pay again.</summary>
    public TimeSpan GetTimeToPay() =>
        LastClaimedTime + TimeSpan.FromSeconds(config.Config.IdleTimeMin) - TimeService.CurrentTime;

    /// <summary>Whether there is more for an ad.</summary>
    public bool CanHaveExtraRewards() => GetCurrentIdleTime() >= config.Config.IdleTimeExtraReward;

    /// <summary>What so many seconds of rest pay on a stage. Its random things are drawn anew each time.</summary>
    public IReadOnlyList<ResourceItem> GetIdleReward(int campaignLevel, double idleTime)
    {
        var row = config.GetIdleRewardCsv(campaignLevel);
        var share = (float)(idleTime / GetIdleTimeMax());
        return [.. row.GetMoneyRewards(share), .. Singleton.Of<ItemRandomService>().RandomItems(row.GetItemRewardNumber(share))];
    }

    /// <summary>The gold alone, for what else pays in time.</summary>
    public ResourceItem GetGoldReward(float idleTime) =>
        config.GetIdleRewardCsv(PlayerService.CampaignService.GetMaxStage()).GetGoldReward(idleTime / config.Config.IdleTimeMax);

    /// <summary>Pays for the rest so far, and begins a new one.</summary>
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

    /// <summary>Gives what the last claim had left for an ad, once.</summary>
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

    protected override void Derive()
    {
        extraRewards = [];

        // The first rest begins now.
        if (Saved.IdleRewardCollection.SnapshotFromDevice is null)
        {
            Collection.LastClaimedTime = TimeService.CurrentTime;
            SavePlayerCollection();
        }
    }
}
