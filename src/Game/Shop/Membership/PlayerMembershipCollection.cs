namespace Membership;

/// <summary>The saved data about the membership.</summary>
public sealed class PlayerMembershipCollection : BasePlayerComponent
{
    public PurchasedTime PurchasedDays { get; } = new("membership_active_time", "membership_duration");

    /// <summary>When the player last claimed a daily gift.</summary>
    public DateTime DailyBonusReceived { get; set; } = TimeConstant.TimeBase;

    protected override void Describe(SavedFields fields)
    {
        PurchasedDays.Describe(fields);
        DailyBonusReceived = fields.Value("daily_bonus_received", DailyBonusReceived);
    }
}
