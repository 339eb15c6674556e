namespace Events;

/// <summary>The player's progress in one season of an event. The last seasons are kept with it.</summary>
/// <remarks>
/// A season ends by the clock of the device, which may be wrong. So the last ones are kept for a while. If it turns out
/// that one of them is still running, it continues as it was.
/// </remarks>
public abstract class PlayerSeason<T> : BasePlayerComponent
    where T : PlayerSeason<T>, new()
{
    private const int MaxOthers = 2;

    private List<T> others = [];

    /// <summary>The midnight at which the season began.</summary>
    public DateTime SeasonStartTime { get; protected set; }

    /// <summary>
    /// Returns the season that began then: a kept one, or a new one without progress. It keeps this one among its last
    /// seasons. The caller has to save it in place of this one.
    /// </summary>
    public T SwitchTo(DateTime start)
    {
        var season = others.Find(other => other.SeasonStartTime == start) ?? new T { SeasonStartTime = start };
        others.Remove(season);
        others.Add((T)this);
        season.others = [.. others.TakeLast(MaxOthers)];
        others = [];
        season.CarryOver((T)this);
        return season;
    }

    /// <summary>Takes over values from the season before that do not start again with each season.</summary>
    protected virtual void CarryOver(T before)
    {
    }

    protected override void Describe(SavedFields fields)
    {
        SeasonStartTime = fields.Value("season_start_time", SeasonStartTime);
        fields.Items("other_seasons", others);
    }
}
