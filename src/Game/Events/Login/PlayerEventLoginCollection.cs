using Events;

namespace EventLogin;

/// <summary>The days of a season of the login event on which the player has logged in, and the claimed gifts.</summary>
public sealed class PlayerEventLoginCollection : PlayerSeason<PlayerEventLoginCollection>
{
    /// <summary>On how many days the player has logged in.</summary>
    public int LoggedDayNumber { get; set; }

    /// <summary>The last day on which the player has logged in.</summary>
    public DayStamp LastTimeLogin { get; } = new("last_time_login", TimeConstant.TimeBase);

    /// <summary>The days whose gifts were claimed, from 1.</summary>
    public List<int> DailyRewardClaimed { get; } = [];

    /// <summary>The claimed further gifts, by the number of days with a login that they require.</summary>
    public List<int> CumulativeRewardClaimed { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        LoggedDayNumber = fields.Value("logged_day_number", LoggedDayNumber);
        LastTimeLogin.Describe(fields);
        fields.Values("daily_reward_claimed", DailyRewardClaimed);
        fields.Values("cumulative_reward_claimed", CumulativeRewardClaimed);
    }
}
