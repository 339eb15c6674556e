namespace Localize;

/// <summary>The texts that ask the player to rate the game or to join the community.</summary>
public static partial class LocalizeConstant
{
    public const string RATE_TITLE = "rate_title";
    public const string RATE_DES = "rate_des";
    public const string RATE_GAME = "rate_game";
    public const string RATE_STORE = "rate_store";
    public const string RATE_STORE_SEND = "rate_store_send";
    public const string RATE_THANKS = "rate_thanks";
    public const string RATE_FAILED = "rate_failed";
    public const string WRITE_TO_US = "write_to_us";
    public const string NOT_NOW = "not_now";
    public const string COMMUNITY = "community";
    public const string COMMUNITY_INVITE = "community_invite";
    public const string COMMUNITY_DES = "community_des";
    public const string COMMUNITY_GIFT = "community_gift";
    public const string COMMUNITY_JOIN = "community_join";
}
