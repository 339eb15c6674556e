namespace Research;

/// <summary>The saved state of a research that was begun at least once.</summary>
public sealed class PlayerResearch : ISaved
{
    public int Id { get; set; }

    /// <summary>How many levels are finished.</summary>
    public int Level { get; set; }

    /// <summary>Whether the next level is in progress.</summary>
    public bool IsUpdate { get; set; }

    /// <summary>When the level in progress ends, or when the last one ended.</summary>
    public DateTime UpdateTime { get; set; } = TimeService.CurrentTime;

    /// <summary>How many seconds the level in progress takes in all.</summary>
    public long DurationSeconds { get; set; }

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("research_id", Id);
        Level = fields.Value("research_level", Level);
        IsUpdate = fields.Value("research_is_update", IsUpdate);
        UpdateTime = fields.Value("research_update_time", UpdateTime);
        DurationSeconds = fields.Value("research_length", DurationSeconds);
    }
}
