namespace Localize;

/// <summary>The texts of the idle rewards.</summary>
public static partial class LocalizeConstant
{
    public const string WELCOME_BACK = "welcome_back";
    public const string IDLE_REWARD_NOT_YET = "idle_reward_not_yet";
    public const string IDLE_REWARD_MORE = "idle_reward_more";
    public const string IDLE_REWARD_EXTRA = "idle_reward_extra";
    public const string IDLE_REWARD_EXTRA_DES = "idle_reward_extra_des";
    public const string WATCH_AND_TAKE = "watch_and_take";
}
