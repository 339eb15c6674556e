using Events;

namespace ServerAdminDatabase;

/// <summary>When an event runs: its first season and, if it loops, another one after each interval.</summary>
public sealed class EventTime : ISaved
{
    public EventType EventType { get; set; }

    /// <summary>Whether the event runs at all. False turns it off, whatever its dates are.</summary>
    public bool IsActive { get; set; } = true;

    public bool IsLoop { get; set; } = true;

    /// <summary>Seconds that a season lasts.</summary>
    public long SeasonDuration { get; set; }

    public DateTime FirstSeason { get; set; } = Game.Current.Options.Now();

    /// <summary>Seconds from the start of one season to that of the next.</summary>
    public long Interval { get; set; }

    /// <summary>The start of the current season or, between two seasons, of the last one, rounded down to midnight.</summary>
    public DateTime StartTime { get; private set; }

    public DateTime EndTime { get; private set; }

    public void Describe(SavedFields fields)
    {
        EventType = fields.Value(ServerAdminTag.EVENT_TYPE, EventType);
        IsActive = fields.Value(ServerAdminTag.IS_ACTIVE, IsActive);
        IsLoop = fields.Value(ServerAdminTag.IS_LOOP, IsLoop);
        SeasonDuration = fields.Value(ServerAdminTag.SEASON_DURATION, SeasonDuration);
        FirstSeason = fields.Value(ServerAdminTag.FIRST_SEASON, FirstSeason);
        Interval = fields.Value(ServerAdminTag.INTERVAL, Interval);
    }

    /// <summary>Computes the dates of the current season.</summary>
    public void CalculateEventTime()
    {
        StartTime = SeasonHelper.GetStartTime(IsLoop, FirstSeason, Interval);
        EndTime = StartTime.AddSeconds(SeasonDuration);
    }

    /// <inheritdoc cref="SeasonHelper.GetCurrentSeason"/>
    public float GetCurrentSeason() => SeasonHelper.GetCurrentSeason(FirstSeason, SeasonDuration);

    /// <summary>The time until <see cref="EndTime"/>; negative once the season is over.</summary>
    public TimeSpan GetRemainTimeInCurrentSeason() => EndTime - TimeService.CurrentTime;

    /// <summary>The time until the next season begins; zero if there is none, or its start is unknown.</summary>
    public TimeSpan GetTimeToNextSeason()
    {
        var now = TimeService.CurrentTime;
        var nextStart = StartTime > now ? StartTime : IsLoop && Interval > 0 ? StartTime.AddSeconds(Interval) : now;
        return IsActive && nextStart > now ? nextStart - now : TimeSpan.Zero;
    }

    public int GetSeasonDurationByDays() => SeasonHelper.GetSeasonDurationByDays(SeasonDuration);

    /// <inheritdoc cref="SeasonHelper.GetCurrentDayInCurrentSeason"/>
    public float GetCurrentDayInCurrentSeason() =>
        SeasonHelper.GetCurrentDayInCurrentSeason(FirstSeason, SeasonDuration);
}
