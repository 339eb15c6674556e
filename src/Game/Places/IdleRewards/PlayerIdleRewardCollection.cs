namespace IdleReward;

/// <summary>When the player last claimed idle rewards.</summary>
public sealed class PlayerIdleRewardCollection : BasePlayerComponent
{
    public DateTime LastClaimedTime { get; set; } = TimeService.CurrentTime;

    protected override void Describe(SavedFields fields) =>
        LastClaimedTime = fields.Value("last_claimed_time", LastClaimedTime);
}
