using Gameplay.Mode;

namespace Gameplay.Dungeon;

/// <summary>
/// The tables of all dungeons except the ring dungeon. After the last row of a dungeon, its levels go on endlessly.
/// </summary>
public sealed class DungeonConfigData : IConfigData<DungeonConfigData>
{
    private readonly Dictionary<GameplayMode, (DungeonCsv Run, IReadOnlyList<DungeonLevelCsv> Levels)> dungeons;

    private DungeonConfigData(Content content) => dungeons = content.Table("dungeons").Read(DungeonCsv.Read).ToDictionary(
        static run => run.Mode,
        run => (run, content.Table($"dungeon_{DungeonKind.Of(run.Mode).Name}").Read(DungeonLevelCsv.Read)));

    public static DungeonConfigData Load(Content content) => new(content);

    /// <summary>Returns the general numbers of a dungeon, or null for the ring dungeon.</summary>
    public DungeonCsv? GetRun(GameplayMode mode) => dungeons.TryGetValue(mode, out var dungeon) ? dungeon.Run : null;

    /// <summary>Returns the enemies of each wave, in groups.</summary>
    public IReadOnlyList<DungeonEnemies> GetEnemies(GameplayMode mode, int level)
    {
        var (run, row, levelsBeyond) = Find(mode, level);
        return levelsBeyond == 0
            ? row.Enemies
            : [.. row.Enemies.Select(group => group with { Enemy = Grow(group.Enemy, run, levelsBeyond) })];
    }

    /// <summary>Returns the rewards of a win, or nothing for the ring dungeon.</summary>
    public IReadOnlyList<ResourceItem> GetRewards(GameplayMode mode, int level)
    {
        if (!dungeons.ContainsKey(mode))
        {
            return [];
        }

        var (run, row, levelsBeyond) = Find(mode, level);
        if (levelsBeyond == 0)
        {
            return row.Rewards;
        }

        var first = row.Rewards[0];
        var amount = (first.ResourceBigNumber * Math.Pow(run.NumberUpReward, levelsBeyond)) +
            new BigNumber(UnitType.normal, run.RewardStep * levelsBeyond);

        // Rounded down, as there are no fractions of a key.
        amount -= new BigNumber(UnitType.normal, amount.GetUnit(UnitType.normal) % 1);
        return [first with { ResourceBigNumber = amount }, .. row.Rewards.Skip(1)];
    }

    private static EnemySpawn Grow(EnemySpawn enemy, DungeonCsv run, int levelsBeyond) => enemy with
    {
        AttackStat = enemy.AttackStat * Math.Pow(run.NumberUpAttack, levelsBeyond),
        HealthStat = enemy.HealthStat * Math.Pow(run.NumberUpHealth, levelsBeyond),
    };

    // Returns the row of a level. After the end of the table, returns its last row and the number of levels beyond it.
    private (DungeonCsv Run, DungeonLevelCsv Row, int LevelsBeyond) Find(GameplayMode mode, int level)
    {
        var (run, levels) = dungeons[mode];
        var row = levels[Math.Clamp(level, 1, levels.Count) - 1];
        return (run, row, Math.Max(level - row.Level, 0));
    }
}
