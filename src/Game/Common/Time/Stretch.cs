namespace TimeManager;

/// <summary>A stretch of time that the player's own clock has begun, as a part of a saved collection.</summary>
/// <remarks>
/// One that ends too late was begun by a clock that was ahead, or the clock is behind now: nobody can know. It counts as if
/// it began when that was first seen. What was saved stays, and holds again as soon as it can be true. Whoever uses it calls
/// <see cref="GoOn"/> at the start, on each new day and when the clock was set back, and saves what that changes.
/// </remarks>
/// <param name="key">The key under which the collection saves its end.</param>
/// <param name="days">How long it is.</param>
public sealed class Stretch(string key, int days)
{
    /// <summary>The end of one that was begun by a clock that is certainly wrong. It begins when the clock is right.</summary>
    public static readonly DateTime Unknown = new(9999, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private DateTime end = TimeConstant.TimeBase;
    private DateTime meanwhile = Unknown;
    private DateTime former = TimeConstant.TimeBase;

    public DateTime End
    {
        get => IsKnown ? end : IsFormerRunning ? former : meanwhile < Latest ? meanwhile : Latest;
        set => (end, meanwhile) = (value, Unknown);
    }

    public DateTime Start => End - Length;

    public TimeSpan Length { get; set; } = TimeSpan.FromDays(days);

    public bool IsRunning => TimeService.CurrentTime < End;

    /// <summary>Whether it can be true that it ends then.</summary>
    public bool IsKnown => end <= Latest;

    // It had seemed to be over, and another one was begun too early.
    private bool IsFormerRunning => former <= Latest && former > TimeService.CurrentTime;

    private DateTime Latest => TimeService.CurrentTime + Length;

    /// <summary>Begins it with the present day.</summary>
    public void Begin()
    {
        former = IsKnown ? end : former;
        End = TimeService.IsCertainlyWrong ? Unknown : TimeService.TodayMidnight + Length;
    }

    /// <summary>Makes it longer.</summary>
    public void Add(TimeSpan more)
    {
        Length += more;
        end = end < Unknown ? end + more : Unknown;
        meanwhile = meanwhile < Unknown ? meanwhile + more : Unknown;
    }

    /// <summary>Lets it count from now on, if it seems to begin later. Answers whether that is to be saved.</summary>
    public bool GoOn()
    {
        var before = meanwhile;
        meanwhile = IsKnown || IsFormerRunning ? Unknown : TimeService.IsCertainlyWrong ? meanwhile : End;
        return meanwhile != before;
    }

    /// <summary>Saves or reads it among the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        var saved = fields.Value(key, end);
        end = saved > TimeConstant.TimeBase ? saved : TimeConstant.TimeBase;
        meanwhile = fields.Value($"{key}_meanwhile", meanwhile);
        meanwhile = meanwhile < Unknown ? meanwhile : Unknown;
        former = fields.Value($"{key}_former", former);
    }
}
