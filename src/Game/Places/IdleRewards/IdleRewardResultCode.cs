namespace IdleReward;

/// <summary>The result of claiming idle rewards.</summary>
/// <param name="LogicCode">
/// SUCCESS, IDLE_REWARD_SUCCESS_WITH_EXTRA_REWARDS if an ad gives additional rewards, or the reason of the refusal.
/// </param>
public sealed record IdleRewardResultCode(int LogicCode)
{
    /// <summary>The rewards that were given.</summary>
    public IReadOnlyList<ResourceItem> Rewards { get; init; } = [];

    /// <summary>The additional rewards: offered for an ad, or given after it.</summary>
    public IReadOnlyList<ResourceItem> RewardExtra { get; init; } = [];
}
