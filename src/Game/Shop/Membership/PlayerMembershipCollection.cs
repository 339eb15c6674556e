namespace Membership;

/// <summary>How long the player is a member.</summary>
public sealed class PlayerMembershipCollection : BasePlayerComponent
{
    /// <summary>When the present membership began.</summary>
    public DateTime MembershipActiveTime { get; set; } = TimeConstant.TimeBase;

    /// <summary>Seconds that it lasts from then on.</summary>
    public long MembershipDuration { get; set; }

    /// <summary>When the last daily gift was taken.</summary>
    public DateTime DailyBonusReceived { get; set; } = TimeConstant.TimeBase;

    /// <summary>How much of it is left; never more than was bought, whatever the clock did.</summary>
    public TimeSpan GetTimeRemain() =>
        TimeService.NotAhead(MembershipActiveTime).AddSeconds(MembershipDuration) - TimeService.CurrentTime;

    /// <summary>Adds days to those that are left, or begins anew.</summary>
    public void OnPurchasedPack(int days)
    {
        if (GetTimeRemain() <= TimeSpan.Zero)
        {
            MembershipActiveTime = TimeService.CurrentTime;
            MembershipDuration = 0;
        }

        MembershipDuration += days * (long)TimeConstant.SECONDS_OF_ONE_DAY;
    }

    protected override void Describe(SavedFields fields)
    {
        MembershipActiveTime = fields.Value("membership_active_time", MembershipActiveTime);
        MembershipDuration = fields.Value("membership_duration", MembershipDuration);
        DailyBonusReceived = fields.Value("daily_bonus_received", DailyBonusReceived);
    }
}
