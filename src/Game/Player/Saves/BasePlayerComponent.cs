namespace PlayerData;

/// <summary>One saved collection of the player. What a new one holds is what a new player has.</summary>
public abstract class BasePlayerComponent : ISaved
{
    /// <summary>Who it belongs to. Whoever saves it sees to that.</summary>
    public string PlayerId { get; set; } = "";

    /// <summary>When it was last written to the device.</summary>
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
