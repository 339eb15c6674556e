namespace TimeManager;

/// <summary>A stretch of time that the player's own clock has begun, as a part of a saved collection.</summary>
/// <remarks>
/// One that ends too late was begun by a clock that was ahead, or the clock is behind now: nobody can know. It counts as if
/// it began when that was first seen. What was saved stays, and holds again as soon as it can be true. Whoever uses it calls
/// <see cref="GoOn"/> at the start, on each new day and when the clock was set back.
/// </remarks>
/// <param name="key">The key under which the collection saves its end.</param>
/// <param name="days">How long it is.</param>
public sealed class Stretch(string key, int days)
{
    private DateTime end = TimeConstant.TimeBase;
    private DateTime meanwhile = DateTime.MaxValue;

    public DateTime End
    {
        get => end <= Latest ? end : meanwhile < Latest ? meanwhile : Latest;
        set => (end, meanwhile) = (value, DateTime.MaxValue);
    }

    public DateTime Start => End.AddDays(-days);

    public bool IsRunning => TimeService.CurrentTime < End;

    private DateTime Latest => TimeService.TodayMidnight.AddDays(days);

    /// <summary>Begins it with the present day.</summary>
    public void Begin() => End = Latest;

    /// <summary>Lets it count from now on, if it seems to begin later.</summary>
    public void GoOn() => meanwhile = end <= Latest ? DateTime.MaxValue : End;

    /// <summary>Saves or reads it among the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        var saved = fields.Value(key, end);
        end = saved > TimeConstant.TimeBase ? saved : TimeConstant.TimeBase;
        meanwhile = fields.Value($"{key}_meanwhile", meanwhile);
    }
}
