using Character;

namespace Player;

/// <summary>The saved training levels of all stats. They count for every hero.</summary>
public sealed class PlayerStatsCollection : BasePlayerComponent
{
    public Dictionary<StatType, PlayerStat> StatLevels { get; } = [];

    /// <summary>The level of a stat; 1 if it was never trained.</summary>
    public int GetStatLevel(StatType type) => StatLevels.GetValueOrDefault(type)?.Level ?? 1;

    public void SetStatLevel(StatType type, int level) =>
        StatLevels[type] = new PlayerStat { StatType = type, Level = level };

    protected override void Describe(SavedFields fields) =>
        fields.Items("stats_level", StatLevels, static stat => stat.StatType);
}
