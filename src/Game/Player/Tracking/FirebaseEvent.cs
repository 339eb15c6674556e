using Platform;

namespace Tracking;

/// <summary>Sends events to analytics. A failure is only logged.</summary>
internal static class FirebaseEvent
{
    /// <summary>Sends an event together with the player's progress, unless cheats are on.</summary>
    public static void Log(string name, Func<EventParameter[]>? parameters = null)
    {
        if (!PlayerService.IsCheating)
        {
            LogAlways(name, parameters);
        }
    }

    /// <summary>Sends an event even if cheats are on, but then without the player's progress.</summary>
    public static void LogAlways(string name, Func<EventParameter[]>? parameters = null) =>
        RunAndLogErrors(() =>
        {
            FirebaseUserTracker.SetUserProperties();
            PlatformServices.Current.Analytics.LogEvent(name, parameters?.Invoke());
        });

    /// <summary>Runs an action and logs its exceptions.</summary>
    public static void RunAndLogErrors(Action send)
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
