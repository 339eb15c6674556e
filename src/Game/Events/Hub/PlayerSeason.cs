namespace Events;

/// <summary>What the player has reached in one season of an event, and the last ones beside it.</summary>
/// <remarks>
/// Only the clock says that a season is over, and a clock may be wrong. So one that is left is kept for a while, and goes on
/// as it was when it turns out that it still runs.
/// </remarks>
public abstract class PlayerSeason<T> : BasePlayerComponent
    where T : PlayerSeason<T>, new()
{
    private const int MostOthers = 2;

    private List<T> others = [];

    /// <summary>The midnight with which it began.</summary>
    public DateTime SeasonStartTime { get; protected set; }

    /// <summary>The season that began then: a kept one, or a new one with nothing.</summary>
    public T GoTo(DateTime start)
    {
        var season = others.Find(other => other.SeasonStartTime == start) ?? new T { SeasonStartTime = start };
        others.Remove(season);
        others.Add((T)this);
        season.others = [.. others.TakeLast(MostOthers)];
        others = [];
        season.Follow((T)this);
        return season;
    }

    /// <summary>Takes over what does not belong to the season before it alone.</summary>
    protected virtual void Follow(T before)
    {
    }

    protected override void Describe(SavedFields fields)
    {
        SeasonStartTime = fields.Value("season_start_time", SeasonStartTime);
        fields.Items("other_seasons", others);
    }
}
