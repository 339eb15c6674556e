namespace Events;

/// <summary>What the player has reached in a season of an event.</summary>
public abstract class PlayerSeason : BasePlayerComponent
{
    /// <summary>The midnight with which that season began.</summary>
    public DateTime SeasonStartTime { get; set; }

    /// <summary>Empties all that belongs to the seasons before the one that has just begun.</summary>
    public abstract void OnNewSeason();

    protected override void Describe(SavedFields fields) =>
        SeasonStartTime = fields.Value("season_start_time", SeasonStartTime);
}
