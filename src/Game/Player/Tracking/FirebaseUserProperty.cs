/*
 * Holds the keys that FirebaseUserTracker sets on the user, not on a single event.
 */
namespace Tracking;

/// <summary>The names of the properties of users. Existing reports rely on them.</summary>
public static class FirebaseUserProperty
{
    public const string PLAYER_ID = "player_id";
    /// <summary>
    /// Set to null on both paths, as is CREATED_TIME.
    /// </summary>
    public const string SERVER_ID = "server_id";
    public const string APPSFLYER_ID = "appsflyer_id";
    public const string CREATED_TIME = "created_timestamp";
    public const string ONLINE_TIME = "online_time";
    public const string MAX_STAGE = "max_stage";
    public const string MAX_QUEST = "max_quest";
    public const string IAP_COUNT = "iap_count";
    public const string IAA_COUNT = "iaa_count";
    /// <summary>
    /// Filled with the amount of MoneyType.gold, so look for gold in the code.
    /// </summary>
    public const string REMAINING_COIN = "remaining_coin";
    public const string REMAINING_GEM = "remaining_gem";
}
