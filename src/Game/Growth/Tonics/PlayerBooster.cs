namespace Booster;

/// <summary>How far the player has come with a tonic, and how much of it is left.</summary>
public sealed class PlayerBooster : ISaved
{
    public int Id { get; set; }

    public int Level { get; set; } = BoosterService.DEFAULT_LEVEL;

    /// <summary>How many were taken toward the next level.</summary>
    public int NumberUseBuff { get; set; }

    /// <summary>The seconds of play for which it still works.</summary>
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
