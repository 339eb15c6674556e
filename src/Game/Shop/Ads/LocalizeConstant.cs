namespace Localize;

/// <summary>The texts of ads. {0} stands for the number of an ad.</summary>
public static partial class LocalizeConstant
{
    public const string AD_REWARD_IN = "ad_reward_in";
    public const string AD_REWARD_EARNED = "ad_reward_earned";
    public const string AD_LEFT_EARLY = "ad_left_early";
    public const string AD_SIGN = "ad_sign";
    public const string CHEST_CAUGHT = "chest_caught";
    public const string CHEST_RATTLES = "chest_rattles";
    public const string WATCH_AND_OPEN = "watch_and_open";
    public const string AD_NAME = "ad_{0}_name";
    public const string AD_CLAIM = "ad_{0}_claim";
    public const string AD_LINE = "ad_{0}_line";
    public const string AD_END = "ad_{0}_end";
}
