using System.Globalization;
using Engine;
using Platform;

namespace FirebaseBackend;

/// <summary>Fetches the remote values once a start and looks whether this game has become too old to play.</summary>
public sealed class FirebaseRemoteConfig
{
    private static readonly TimeSpan FetchTimeOut = TimeSpan.FromSeconds(2);

    /// <summary>Raised when the player has to update. Whoever comes later finds it in <see cref="ForceUpdate"/>.</summary>
    public event Action<ForceUpdateData>? ForceUpdateFound;

    /// <summary>What a player has to be told who must update; none for the others.</summary>
    public ForceUpdateData? ForceUpdate { get; private set; }

    public bool FetchCompleted { get; private set; }

    private static IRemoteSwitches Switches => PlatformServices.Current.Switches;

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

    /// <summary>Whether this game is older than the makers still allow; the player is then told so.</summary>
    public bool CheckForceUpdate()
    {
        if (!FetchCompleted)
        {
            return false;
        }

        var remote = GetStringValue(RemoteConfigParam.GAME_VERSION);
        var app = Game.Current.Options.Version;
        Log.Info($"Remote Version: {remote}, In-App Version: {app}");
        if (!TryGetBundleCode(remote, out var remoteCode) || !TryGetBundleCode(app, out var appCode))
        {
            Log.Error("[RemoteConfig] A version has not three numbers.");
            return false;
        }

        if (appCode >= remoteCode)
        {
            Log.Info("Not Force update");
            return false;
        }

        Log.Info("Force update");
        var data = new ForceUpdateData(app, remote);
        ForceUpdate = data;
        ForceUpdateFound?.Invoke(data);
        return true;
    }

    /// <summary>The number by which versions are compared: for a.b.c it is 10000 a + 1000 b + 10 c.</summary>
    public static bool TryGetBundleCode(string version, out int code)
    {
        code = 0;
        if (version.Length == 0)
        {
            return true;
        }

        var parts = version.Split('.');
        if (parts.Length < 3)
        {
            return false;
        }

        ReadOnlySpan<int> worth = [10000, 1000, 10];
        for (var i = 0; i < worth.Length; i++)
        {
            if (!int.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            {
                return false;
            }

            code += number * worth[i];
        }

        return true;
    }
}
