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
            return new Entry(
                settings.ApiScheme, settings.ApiHost, settings.ApiPort, settings.ApiVersion, settings.ApiSecretKey);
        }
    }

    /// <summary>One server.</summary>
    public readonly record struct Entry(
        string ApiScheme, string ApiHost, int ApiPort, int ApiVersion, string ApiSecretKey)
    {
        /// <summary>Whether there is a server to ask and a key to sign with.</summary>
        public bool IsSet => ApiHost.Length > 0 && ApiSecretKey.Length > 0;

        /// <summary>Where a question goes: to that server or, without one, to this machine, which plays it.</summary>
        public string GetAddress(string route) =>
            IsSet ? $"{ApiScheme}://{ApiHost}:{ApiPort}/{route}" : $"{LocalGameServer.Address}/{route}";

        public override string ToString() => $"{ApiHost}:{ApiPort}";
    }
}
