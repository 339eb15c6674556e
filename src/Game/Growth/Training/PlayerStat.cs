using Character;

namespace Player;

/// <summary>The saved training level of a stat.</summary>
public sealed class PlayerStat : ISaved
{
    public StatType StatType { get; set; }

    public int Level { get; set; } = 1;

    public void Describe(SavedFields fields)
    {
        StatType = fields.Value("stat_type", StatType);
        Level = fields.Value("level", Level);
    }
}
