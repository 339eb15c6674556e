using Foundation.Singletons;
using PlayerData;
using TimeManager;

namespace Tracking;

/// <summary>Counts how long the player has played and how often they bought something.</summary>
public sealed class TrackingService : IUpdateRealTime
{
    private readonly PlayerTrackingCollection collection;

    public TrackingService()
    {
        if (Saved.GetSnapshot() is { } saved)
        {
            collection = saved;
        }
        else
        {
            collection = new PlayerTrackingCollection { PlayerId = PlayerService.PlayerAuthService.GetPlayerId() };
            Saved.SaveData(collection);
        }

        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    private static SaveLoadService<PlayerTrackingCollection> Saved =>
        Singleton.Of<PlayerSaveLoadService>().TrackingCollection;

    /// <summary>Seconds, also those of earlier starts.</summary>
    public double GetOnlineTime() => collection.OnlineTime;

    public int GetIAPCount() => collection.IAPCount;

    public void IncreaseIAP()
    {
        collection.IAPCount++;
        Saved.SaveData(collection);
    }

    public void UpdateRealTime(float dt) => collection.CalculateOnlineTime();
}
