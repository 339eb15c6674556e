namespace FirebaseBackend;

/// <summary>The keys of the remote configuration.</summary>
public static class RemoteConfigParam
{
    public const string GAME_VERSION = "game_version";
    public const string VERSION_DISABLE_COUPON = "version_disable_coupon";
    public const string ENABLE_REMOVE_AD = "enable_remove_ad";
}
