using Platform;

namespace TimeManager;

/// <summary>How the game's own server is reached; the settings of this installation say it.</summary>
public static class ApiUtilsConfig
{
    public static Entry Config
    {
        get
        {
            var settings = PlatformServices.Current.Settings;
            return new Entry(settings.ApiHost, settings.ApiPort, settings.ApiVersion, settings.ApiSecretKey);
        }
    }

    /// <summary>One server.</summary>
    public readonly record struct Entry(string ApiHost, int ApiPort, int ApiVersion, string ApiSecretKey)
    {
        /// <summary>Whether there is a server to ask and a key to sign with.</summary>
        public bool IsSet => ApiHost.Length > 0 && ApiSecretKey.Length > 0;

        public override string ToString() => $"{ApiHost}:{ApiPort}";
    }
}
