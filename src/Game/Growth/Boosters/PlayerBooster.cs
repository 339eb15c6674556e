namespace Booster;

/// <summary>The saved state of a booster: its level, and how long it is still active.</summary>
public sealed class PlayerBooster : ISaved
{
    public int Id { get; set; }

    public int Level { get; set; } = BoosterService.DEFAULT_LEVEL;

    /// <summary>How often the booster was used since it last gained a level.</summary>
    public int NumberUseBuff { get; set; }

    /// <summary>The seconds of play for which the booster is still active.</summary>
    public float RemainTimeUse { get; set; }

    public bool IsRunning => RemainTimeUse > 0;

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("id", Id);
        Level = fields.Value("level", Level);
        NumberUseBuff = fields.Value("number_use_buff", NumberUseBuff);
        RemainTimeUse = fields.Value("remain_time_use", RemainTimeUse);
    }
}
