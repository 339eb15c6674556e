namespace Tracking;

/// <summary>Counters that exist only for reports.</summary>
public sealed class PlayerTrackingCollection : BasePlayerComponent
{
    // The time up to which OnlineTime has been counted.
    private DateTime lastCalculateOnlineTime = TimeService.CurrentTime.AddDays(-1);

    /// <summary>Seconds played. Saved about once a minute.</summary>
    public double OnlineTime { get; set; }

    /// <summary>The number of purchases for money.</summary>
    public int IAPCount { get; set; }

    /// <summary>Adds the time since the last call, or since the game was started if that is later.</summary>
    public void CalculateOnlineTime()
    {
        var loginTime = PlayerService.PlayerAuthService.GetLoginTime();
        if (lastCalculateOnlineTime < loginTime)
        {
            lastCalculateOnlineTime = loginTime;
        }

        // The clock may be set back while the game runs.
        var now = TimeService.CurrentTime;
        OnlineTime += Math.Max(0, (now - lastCalculateOnlineTime).TotalSeconds);
        lastCalculateOnlineTime = now;
    }

    protected override void Describe(SavedFields fields)
    {
        OnlineTime = fields.Value("online_time", OnlineTime);
        IAPCount = fields.Value("iap_count", IAPCount);
    }
}
