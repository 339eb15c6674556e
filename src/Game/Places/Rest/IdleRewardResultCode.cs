namespace IdleReward;

/// <summary>What became of a claim.</summary>
/// <param name="LogicCode">0 for paid, 25 for paid with more to come, otherwise why not.</param>
public sealed record IdleRewardResultCode(int LogicCode)
{
    /// <summary>What was paid for the rest.</summary>
    public IReadOnlyList<ResourceItem> Rewards { get; init; } = [];

    /// <summary>What there is for an ad, or was.</summary>
    public IReadOnlyList<ResourceItem> RewardExtra { get; init; } = [];
}
