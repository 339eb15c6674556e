namespace TimeManager;

/// <summary>A stretch of time that the player's own clock has begun, as a part of a saved collection.</summary>
/// <remarks>
/// One that ends too late was begun by a clock that was ahead, or the clock is behind now: nobody can know. It counts as if
/// it began when that was first seen. What was saved stays, and holds again as soon as it can be true.
/// </remarks>
/// <param name="key">The key under which the collection saves its end.</param>
/// <param name="length">How long it is, or can be at most.</param>
public sealed class Stretch(string key, TimeSpan length) : ILasting
{
    /// <summary>The end of one that was begun by a clock that is certainly wrong. It begins when the clock is right.</summary>
    public static readonly DateTime Unknown = new(9999, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private const int MostFormer = 4;

    // When those before ended, in seconds.
    private readonly List<long> former = [];

    private DateTime end = TimeConstant.TimeBase;
    private DateTime meanwhile = Unknown;

    public DateTime End
    {
        get => FindFormer() ?? (IsKnown ? end : meanwhile < Latest ? meanwhile : Latest);
        set => (end, meanwhile) = (value, Unknown);
    }

    public DateTime Start => End - Length;

    public TimeSpan Length { get; private set; } = length;

    public bool IsRunning => TimeService.CurrentTime < End;

    /// <summary>Whether it can be true that it ends then.</summary>
    public bool IsKnown => end <= Latest;

    private DateTime Latest => TimeService.CurrentTime + Length;

    /// <summary>Begins it with the present day.</summary>
    public void Begin()
    {
        if (end > TimeConstant.TimeBase)
        {
            former.Add(end.TimeInSeconds());
            former.RemoveRange(0, Math.Max(former.Count - MostFormer, 0));
        }

        End = TimeService.IsCertainlyWrong ? Unknown : TimeService.TodayMidnight + Length;
    }

    /// <summary>Makes it longer.</summary>
    public void Add(TimeSpan more)
    {
        Length += more;
        end = end < Unknown ? end + more : Unknown;
        meanwhile = meanwhile < Unknown ? meanwhile + more : Unknown;
    }

    /// <inheritdoc/>
    public bool GoOn()
    {
        var before = meanwhile;
        meanwhile = IsKnown || FindFormer() is not null ? Unknown : TimeService.IsCertainlyWrong ? meanwhile : End;
        return meanwhile != before;
    }

    /// <summary>Saves or reads it among the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        end = Read(key, end);
        meanwhile = Read($"{key}_meanwhile", meanwhile);
        fields.Values($"{key}_former", former);

        DateTime Read(string name, DateTime now)
        {
            var saved = fields.Value(name, now);
            return saved < TimeConstant.TimeBase ? TimeConstant.TimeBase : saved < Unknown ? saved : Unknown;
        }
    }

    /// <summary>The end of one that had seemed to be over when another was begun, but still runs.</summary>
    private DateTime? FindFormer()
    {
        foreach (var seconds in former)
        {
            if (seconds > TimeService.CurrentTime.TimeInSeconds() && seconds <= Latest.TimeInSeconds())
            {
                return TimeConstant.TimeBase.AddSeconds(seconds);
            }
        }

        return null;
    }
}
