namespace Tracking;

/// <summary>Counts how long the player has played and how often they bought something.</summary>
public sealed class TrackingService : PlayerServiceBase<PlayerTrackingCollection>, IUpdateRealTime
{
    // Seconds between saves of the time that was played.
    private const float SaveInterval = 60;

    private float secondsSinceSave;

    public TrackingService()
        : base(Saved.TrackingCollection) =>
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);

    /// <summary>Seconds played in all sessions.</summary>
    public double GetOnlineTime() => Collection.OnlineTime;

    public int GetIAPCount() => Collection.IAPCount;

    public void IncreaseIAP()
    {
        Collection.IAPCount++;
        SavePlayerCollection();
    }

    public void UpdateRealTime(float dt)
    {
        Collection.CalculateOnlineTime();
        secondsSinceSave += dt;
        if (secondsSinceSave >= SaveInterval)
        {
            secondsSinceSave = 0;
            SavePlayerCollection();
        }
    }
}
