namespace Events;

/// <summary>The player's progress in one season of an event. Also keeps that of the last seasons.</summary>
/// <remarks>
/// A season ends by the clock of the device, which may be wrong. So the progress of the last seasons is kept for a
/// while. If it turns out that one of them is still running, the player continues with that progress.
/// </remarks>
public abstract class PlayerSeason<T> : BasePlayerComponent
    where T : PlayerSeason<T>, new()
{
    private const int MaxOtherSeasons = 2;

    private List<T> otherSeasons = [];

    /// <summary>The midnight at which the season began.</summary>
    public DateTime SeasonStartTime { get; protected set; }

    /// <summary>
    /// Returns the kept progress of the season that began at a time, or a new object without progress. The caller has
    /// to save the returned object in place of this one, which is added to its last seasons.
    /// </summary>
    public T SwitchTo(DateTime seasonStart)
    {
        var season = otherSeasons.Find(other => other.SeasonStartTime == seasonStart) ?? new T { SeasonStartTime = seasonStart };
        otherSeasons.Remove(season);
        otherSeasons.Add((T)this);
        season.otherSeasons = [.. otherSeasons.TakeLast(MaxOtherSeasons)];
        otherSeasons = [];
        season.CarryOver((T)this);
        return season;
    }

    /// <summary>Copies the values that do not start again with each season.</summary>
    /// <param name="previousSeason">The season that the player had before.</param>
    protected virtual void CarryOver(T previousSeason)
    {
    }

    protected override void Describe(SavedFields fields)
    {
        SeasonStartTime = fields.Value("season_start_time", SeasonStartTime);
        fields.Items("other_seasons", otherSeasons);
    }
}
