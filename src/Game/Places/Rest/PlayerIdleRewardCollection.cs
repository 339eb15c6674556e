namespace IdleReward;

/// <summary>Since when the player's rest has not been paid.</summary>
public sealed class PlayerIdleRewardCollection : BasePlayerComponent
{
    public DateTime LastClaimedTime { get; set; } = TimeService.CurrentTime;

    protected override void Describe(SavedFields fields) =>
        LastClaimedTime = fields.Value("last_claimed_time", LastClaimedTime);
}
