namespace TimeManager;

/// <summary>A period of time, measured by the player's own clock, as a part of a saved collection.</summary>
/// <remarks>
/// If the saved end lies further ahead than the period is long, the clock was ahead when it began, or is behind now.
/// Which of the two is unknown, so the period counts as if it began when this was first noticed. The saved end is kept,
/// and is used again once it is no longer too far ahead.
/// </remarks>
/// <param name="key">The key under which the collection saves the end.</param>
/// <param name="length">The length of the period, or its greatest possible length.</param>
public sealed class TimePeriod(string key, TimeSpan length) : ITimeLimited
{
    /// <summary>
    /// The end of a period that began while the clock was certainly wrong. The period begins once the clock is right.
    /// </summary>
    public static readonly DateTime UnknownEnd = new(9999, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private const int MaxEarlierEnds = 4;

    // The ends of earlier periods, in Unix seconds.
    private readonly List<long> earlierEnds = [];

    private DateTime end = TimeConstant.TimeBase;

    // The end that counts while the saved one is too far ahead. UnknownEnd until that is first noticed.
    private DateTime provisionalEnd = UnknownEnd;

    public DateTime End
    {
        get
        {
            if (FindRunningEarlierEnd() is { } earlierEnd)
            {
                return earlierEnd;
            }

            var savedEnd = IsEndPlausible ? end : provisionalEnd;
            return savedEnd < LatestPossibleEnd ? savedEnd : LatestPossibleEnd;
        }
        set => (end, provisionalEnd) = (value, UnknownEnd);
    }

    public DateTime Start => End - Length;

    public TimeSpan Length { get; private set; } = length;

    public bool IsRunning => TimeService.CurrentTime < End;

    /// <summary>Whether the saved end is possible: no further ahead than the period is long.</summary>
    public bool IsEndPlausible => end <= LatestPossibleEnd;

    private DateTime LatestPossibleEnd => TimeService.CurrentTime + Length;

    /// <summary>Begins a new period at the last midnight.</summary>
    public void Begin()
    {
        if (end > TimeConstant.TimeBase)
        {
            earlierEnds.Add(end.TimeInSeconds());
            earlierEnds.RemoveRange(0, Math.Max(earlierEnds.Count - MaxEarlierEnds, 0));
        }

        End = TimeService.IsClockWrong ? UnknownEnd : TimeService.TodayMidnight + Length;
    }

    /// <summary>Extends the period.</summary>
    public void Add(TimeSpan extension)
    {
        Length += extension;
        end = end < UnknownEnd ? end + extension : UnknownEnd;
        provisionalEnd = provisionalEnd < UnknownEnd ? provisionalEnd + extension : UnknownEnd;
    }

    /// <inheritdoc/>
    public bool TryCorrectStart()
    {
        var endBefore = provisionalEnd;
        provisionalEnd = IsEndPlausible || FindRunningEarlierEnd() is not null ? UnknownEnd
            : TimeService.IsClockWrong ? provisionalEnd
            : End;
        return provisionalEnd != endBefore;
    }

    /// <summary>Saves or loads the period with the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        end = Read(key, end);
        provisionalEnd = Read($"{key}_meanwhile", provisionalEnd);
        fields.Values($"{key}_former", earlierEnds);

        DateTime Read(string name, DateTime currentValue)
        {
            var savedTime = fields.Value(name, currentValue);
            return savedTime < TimeConstant.TimeBase ? TimeConstant.TimeBase : savedTime < UnknownEnd ? savedTime : UnknownEnd;
        }
    }

    /// <summary>Returns the end of an earlier period that still runs, although a wrong clock had ended it; or null.</summary>
    private DateTime? FindRunningEarlierEnd()
    {
        foreach (var seconds in earlierEnds)
        {
            if (seconds > TimeService.CurrentTime.TimeInSeconds() && seconds <= LatestPossibleEnd.TimeInSeconds())
            {
                return TimeConstant.TimeBase.AddSeconds(seconds);
            }
        }

        return null;
    }
}
