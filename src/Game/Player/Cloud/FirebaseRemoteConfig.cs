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

    private static IRemoteConfig Config => PlatformServices.Current.RemoteConfig;

    public static string GetStringValue(string key) => Config.GetString(key);

    public static long GetLongValue(string key) => Config.GetLong(key);

    public static bool GetBoolValue(string key) => Config.GetBool(key);

    public async Task Initialize()
    {
        Config.SetDefaults(new Dictionary<string, object?>
        {
            [RemoteConfigParam.GAME_VERSION] = "1.0.00",
            [RemoteConfigParam.VERSION_DISABLE_COUPON] = "0.0.00",
            [RemoteConfigParam.ENABLE_REMOVE_AD] = true,
        });
        Log.Info("[Remote config] Fetching data...");
        await Config.Fetch(FetchTimeOut);
        FetchCompleted = Config.LastFetch == FetchStatus.Success;
        if (!FetchCompleted)
        {
            Log.Error($"FetchComplete was unsuccessful\nLastFetchStatus: {Config.LastFetch}");
            return;
        }

        Config.Activate();
        Log.Info($"Remote data loaded and ready for use. Last fetch time {Config.LastFetchTime:u}.");
        CheckForceUpdate();
    }

    /// <summary>Whether this version of the game is no longer allowed. If so, the player is told to update.</summary>
    public bool CheckForceUpdate()
    {
        if (!FetchCompleted)
        {
            return false;
        }

        var requiredVersion = GetStringValue(RemoteConfigParam.GAME_VERSION);
        var appVersion = Game.Current.Options.Version;
        Log.Info($"Remote Version: {requiredVersion}, In-App Version: {appVersion}");
        if (ReadVersion(requiredVersion) is not { } needed || ReadVersion(appVersion) is not { } installed)
        {
            Log.Error("[RemoteConfig] A version does not have three numbers.");
            return false;
        }

        if (installed >= needed)
        {
            Log.Info("Not Force update");
            return false;
        }

        Log.Info("Force update");
        UIController.ActivityTutorial.Show(
            ActivityType.activity_force_update, args: new ForceUpdateData(appVersion, requiredVersion)).Forget();
        return true;
    }

    // An empty version counts as the oldest. Only the first three numbers are compared.
    private static Version? ReadVersion(string text) =>
        text.Length == 0 ? new Version(0, 0, 0)
        : Version.TryParse(string.Join('.', text.Split('.').Take(3)), out var version) && version.Build >= 0 ? version
        : null;
}
