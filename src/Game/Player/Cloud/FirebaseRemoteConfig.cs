using Platform;
using UI.Model;

namespace FirebaseBackend;

/// <summary>
/// Fetches the remote configuration at each start, and checks whether this version of the game is still allowed.
/// </summary>
public sealed class FirebaseRemoteConfig
{
    private static readonly TimeSpan FetchTimeOut = TimeSpan.FromSeconds(2);

    public bool FetchCompleted { get; private set; }

    private static IRemoteConfig Switches => PlatformServices.Current.RemoteConfig;

    public static string GetStringValue(string key) => Switches.GetString(key);

    public static long GetLongValue(string key) => Switches.GetLong(key);

    public static bool GetBoolValue(string key) => Switches.GetBool(key);

    public async Task Initialize()
    {
        Switches.SetDefaults(new Dictionary<string, object?>
        {
            [RemoteConfigParam.GAME_VERSION] = "1.0.00",
            [RemoteConfigParam.VERSION_DISABLE_COUPON] = "0.0.00",
            [RemoteConfigParam.ENABLE_REMOVE_AD] = true,
        });
        Log.Info("[Remote config] Fetching data...");
        await Switches.Fetch(FetchTimeOut);
        FetchCompleted = Switches.LastFetch == FetchStatus.Success;
        if (!FetchCompleted)
        {
            Log.Error($"FetchComplete was unsuccessful\nLastFetchStatus: {Switches.LastFetch}");
            return;
        }

        Switches.Activate();
        Log.Info($"Remote data loaded and ready for use. Last fetch time {Switches.LastFetchTime:u}.");
        CheckForceUpdate();
    }

    /// <summary>Whether this version of the game is no longer allowed. If so, the player is told to update.</summary>
    public bool CheckForceUpdate()
    {
        if (!FetchCompleted)
        {
            return false;
        }

        var remote = GetStringValue(RemoteConfigParam.GAME_VERSION);
        var app = Game.Current.Options.Version;
        Log.Info($"Remote Version: {remote}, In-App Version: {app}");
        if (ReadVersion(remote) is not { } needed || ReadVersion(app) is not { } installed)
        {
            Log.Error("[RemoteConfig] A version has not three numbers.");
            return false;
        }

        if (installed >= needed)
        {
            Log.Info("Not Force update");
            return false;
        }

        Log.Info("Force update");
        UIController.ActivityTutorial.Show(ActivityType.activity_force_update, args: new ForceUpdateData(app, remote)).Forget();
        return true;
    }

    // An empty version counts as the oldest. Anything after the third number is ignored.
    private static Version? ReadVersion(string text) =>
        text.Length == 0 ? new Version(0, 0, 0)
        : Version.TryParse(string.Join('.', text.Split('.').Take(3)), out var version) && version.Build >= 0 ? version
        : null;
}
