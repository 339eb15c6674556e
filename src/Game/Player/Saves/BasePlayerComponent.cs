namespace PlayerData;

/// <summary>
/// The base class of the player's saved collections. Each holds the saved data of one feature. A new instance holds what
/// a new player has; some services add to it in CreatePlayerCollection.
/// </summary>
public abstract class BasePlayerComponent : ISaved
{
    /// <summary>The id of the player to whom the collection belongs. Set by <see cref="SaveLoadService"/>.</summary>
    public string PlayerId { get; set; } = "";

    /// <summary>When the collection was last written to the device.</summary>
    public DateTime LastSaveTime { get; set; } = TimeService.CurrentTime;

    void ISaved.Describe(SavedFields fields)
    {
        PlayerId = fields.Value("_id", PlayerId);
        LastSaveTime = fields.Value("last_save_time", LastSaveTime);
        Describe(fields);
    }

    /// <inheritdoc cref="ISaved.Describe"/>
    protected abstract void Describe(SavedFields fields);
}
