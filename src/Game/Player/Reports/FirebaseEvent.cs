using Platform;

namespace Tracking;

/// <summary>How every tracker sends: nothing of a cheater, and a failure is nobody else's business.</summary>
internal static class FirebaseEvent
{
    /// <summary>Sends an event together with how far the player is.</summary>
    public static void Log(string name, Func<EventParameter[]>? parameters = null)
    {
        if (!PlayerService.IsCheating)
        {
            LogAlways(name, parameters);
        }
    }

    /// <summary>Sends an event of a cheater too, though not how far they are.</summary>
    public static void LogAlways(string name, Func<EventParameter[]>? parameters = null) =>
        Guard(() =>
        {
            FirebaseUserTracker.SetUserProperties();
            PlatformServices.Current.Analytics.LogEvent(name, parameters?.Invoke());
        });

    /// <summary>Lets a failure go no further than the log.</summary>
    public static void Guard(Action send)
    {
        try
        {
            send();
        }
        catch (Exception error)
        {
            Engine.Log.Error("[TRACKING]", error);
        }
    }
}
