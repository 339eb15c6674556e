namespace Tracking;

/// <summary>What is counted of a player only to be reported.</summary>
public sealed class PlayerTrackingCollection : BasePlayerComponent
{
    private DateTime lastCalculateOnlineTime = TimeService.CurrentTime.AddDays(-1);

    /// <summary>Seconds in the game. Saved about once a minute.</summary>
    public double OnlineTime { get; set; }

    /// <summary>Purchases for money.</summary>
    public int IAPCount { get; set; }

    /// <summary>Adds the time since the last call, or since the player came in.</summary>
    public void CalculateOnlineTime()
    {
        var login = PlayerService.PlayerAuthService.GetLoginTime();
        if (lastCalculateOnlineTime < login)
        {
            lastCalculateOnlineTime = login;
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
