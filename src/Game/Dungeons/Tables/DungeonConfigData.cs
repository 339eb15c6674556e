using Gameplay.Mode;

namespace Gameplay.Dungeon;

/// <summary>
/// The tables of all dungeons except the ring dungeon. After the last row of a dungeon, its levels go on endlessly.
/// </summary>
public sealed class DungeonConfigData : IConfigData<DungeonConfigData>
{
    private readonly Dictionary<GameplayMode, (DungeonCsv Dungeon, IReadOnlyList<DungeonLevelCsv> Levels)> dungeons;

    private DungeonConfigData(Content content) => dungeons = content.ReadTable("dungeons").Read(DungeonCsv.Read).ToDictionary(
        static dungeon => dungeon.Mode,
        dungeon => (dungeon, content.ReadTable($"dungeon_{DungeonKind.Of(dungeon.Mode).Name}").Read(DungeonLevelCsv.Read)));

    public static DungeonConfigData Load(Content content) => new(content);

    /// <summary>Returns the general numbers of a dungeon, or null for the ring dungeon.</summary>
    public DungeonCsv? GetDungeon(GameplayMode mode) => dungeons.TryGetValue(mode, out var entry) ? entry.Dungeon : null;

    /// <summary>Returns the enemies of each wave, in groups.</summary>
    public IReadOnlyList<EnemyGroup> GetEnemies(GameplayMode mode, int level)
    {
        var (dungeon, row, levelsBeyond) = FindRow(mode, level);
        return levelsBeyond == 0
            ? row.Enemies
            : [.. row.Enemies.Select(group => group with { Enemy = Grow(group.Enemy, dungeon, levelsBeyond) })];
    }

    /// <summary>Returns the rewards of a win, or nothing for the ring dungeon.</summary>
    public IReadOnlyList<ResourceItem> GetRewards(GameplayMode mode, int level)
    {
        if (!dungeons.ContainsKey(mode))
        {
            return [];
        }

        var (dungeon, row, levelsBeyond) = FindRow(mode, level);
        if (levelsBeyond == 0)
        {
            return row.Rewards;
        }

        var firstReward = row.Rewards[0];
        var amount = (firstReward.ResourceBigNumber * Math.Pow(dungeon.NumberUpReward, levelsBeyond)) +
            new BigNumber(UnitType.normal, dungeon.RewardStep * levelsBeyond);

        // The amount is rounded down, as there are no fractions of a key.
        amount -= new BigNumber(UnitType.normal, amount.GetUnit(UnitType.normal) % 1);
        return [firstReward with { ResourceBigNumber = amount }, .. row.Rewards.Skip(1)];
    }

    private static EnemySpawn Grow(EnemySpawn enemy, DungeonCsv dungeon, int levelsBeyond) => enemy with
    {
        AttackStat = enemy.AttackStat * Math.Pow(dungeon.NumberUpAttack, levelsBeyond),
        HealthStat = enemy.HealthStat * Math.Pow(dungeon.NumberUpHealth, levelsBeyond),
    };

    // Returns the row of a level. After the end of the table, returns its last row and the number of levels beyond it.
    private (DungeonCsv Dungeon, DungeonLevelCsv Row, int LevelsBeyond) FindRow(GameplayMode mode, int level)
    {
        var (dungeon, levels) = dungeons[mode];
        var row = levels[Math.Clamp(level, 1, levels.Count) - 1];
        return (dungeon, row, Math.Max(level - row.Level, 0));
    }
}
