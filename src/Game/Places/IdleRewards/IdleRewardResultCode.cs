namespace IdleReward;

/// <summary>The result of claiming idle rewards.</summary>
/// <param name="LogicCode">
/// 0 for success, 25 if an ad gives additional rewards, otherwise the reason of the refusal.
/// </param>
public sealed record IdleRewardResultCode(int LogicCode)
{
    /// <summary>The rewards that were given.</summary>
    public IReadOnlyList<ResourceItem> Rewards { get; init; } = [];

    /// <summary>The additional rewards: offered for an ad, or given after it.</summary>
    public IReadOnlyList<ResourceItem> RewardExtra { get; init; } = [];
}
