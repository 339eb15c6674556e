using Character;

namespace Player;

/// <summary>How far a stat is trained.</summary>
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
