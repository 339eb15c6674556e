using Platform;

namespace Utils;

/// <summary>Small questions that many features ask.</summary>
public static class UtilityGame
{
    /// <summary>False only when the machine knows that it has no network. Sends nothing.</summary>
    public static bool CheckInternetConnection() => PlatformServices.Current.Network.IsReachable;
}
