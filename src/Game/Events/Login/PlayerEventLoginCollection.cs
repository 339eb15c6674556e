using Events;

namespace EventLogin;

/// <summary>The player's visits in one season of the login event, and the gifts that were claimed.</summary>
public sealed class PlayerEventLoginCollection : PlayerSeason<PlayerEventLoginCollection>
{
    /// <summary>On how many days the player came.</summary>
    public int LoggedDayNumber { get; set; }

    /// <summary>The last day on which the player came.</summary>
    public DayStamp LastTimeLogin { get; } = new("last_time_login", TimeConstant.TimeBase);

    /// <summary>The days whose gifts were claimed, from 1.</summary>
    public List<int> DailyRewardClaimed { get; } = [];

    /// <summary>The gifts that were claimed for many days, by the number of days that they require.</summary>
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
