using Events;

namespace EventLogin;

/// <summary>The days on which the player came in a season of the calendar, and what they took.</summary>
public sealed class PlayerEventLoginCollection : PlayerSeason<PlayerEventLoginCollection>
{
    /// <summary>On how many days the player came.</summary>
    public int LoggedDayNumber { get; set; }

    /// <summary>The last of them.</summary>
    public DayStamp LastTimeLogin { get; } = new("last_time_login", TimeConstant.TimeBase);

    /// <summary>The days whose gifts were taken.</summary>
    public List<int> DailyRewardClaimed { get; } = [];

    /// <summary>The marks whose gifts were taken.</summary>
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
