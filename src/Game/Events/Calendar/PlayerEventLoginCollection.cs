using Events;

namespace EventLogin;

/// <summary>The days on which the player came in a season of the calendar, and what they took.</summary>
public sealed class PlayerEventLoginCollection : PlayerSeason<PlayerEventLoginCollection>
{
    /// <summary>On how many days the player came.</summary>
    public int LoggedDayNumber { get; set; }

    /// <summary>When the last of them was counted, or <see cref="TimeConstant.TimeBase"/>.</summary>
    public DateTime LastTimeLogin { get; set; } = TimeConstant.TimeBase;

    /// <summary>The days whose gifts were taken.</summary>
    public List<int> DailyRewardClaimed { get; } = [];

    /// <summary>The marks whose gifts were taken.</summary>
    public List<int> CumulativeRewardClaimed { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        LoggedDayNumber = fields.Value("logged_day_number", LoggedDayNumber);
        LastTimeLogin = fields.Value("last_time_login", LastTimeLogin);
        fields.Values("daily_reward_claimed", DailyRewardClaimed);
        fields.Values("cumulative_reward_claimed", CumulativeRewardClaimed);
    }
}
