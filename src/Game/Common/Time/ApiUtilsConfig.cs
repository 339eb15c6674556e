using Platform;

namespace TimeManager;

/// <summary>The address and the key of the game's server, from the settings of this installation.</summary>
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

    /// <summary>The address of a server, and the key that signs requests.</summary>
    public readonly record struct Entry(
        string ApiScheme, string ApiHost, int ApiPort, int ApiVersion, string ApiSecretKey)
    {
        /// <summary>Whether a server and a key are configured.</summary>
        public bool IsSet => ApiHost.Length > 0 && ApiSecretKey.Length > 0;

        /// <summary>Returns the URL of a route on the server, or on the simulated server if none is configured.</summary>
        public string GetAddress(string route) =>
            IsSet ? $"{ApiScheme}://{ApiHost}:{ApiPort}/{route}" : $"{LocalGameServer.Address}/{route}";

        public override string ToString() => $"{ApiHost}:{ApiPort}";
    }
}
