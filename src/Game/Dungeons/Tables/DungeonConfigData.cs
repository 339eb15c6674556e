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
        var (run, row, steps) = Find(mode, level);
        return steps == 0 ? row.Enemies : [.. row.Enemies.Select(group => group with { Enemy = Grow(group.Enemy, run, steps) })];
    }

    /// <summary>Returns the rewards of a win, or nothing for the ring dungeon.</summary>
    public IReadOnlyList<ResourceItem> GetRewards(GameplayMode mode, int level)
    {
        if (!dungeons.ContainsKey(mode))
        {
            return [];
        }

        var (run, row, steps) = Find(mode, level);
        if (steps == 0)
        {
            return row.Rewards;
        }

        var first = row.Rewards[0];
        var amount = (first.ResourceBigNumber * Math.Pow(run.NumberUpReward, steps)) +
            new BigNumber(UnitType.normal, run.RewardStep * steps);

        // Cuts off the fraction, as there are no parts of a key.
        amount -= new BigNumber(UnitType.normal, amount.GetUnit(UnitType.normal) % 1);
        return [first with { ResourceBigNumber = amount }, .. row.Rewards.Skip(1)];
    }

    private static EnemySpawn Grow(EnemySpawn enemy, DungeonCsv run, int steps) => enemy with
    {
        AttackStat = enemy.AttackStat * Math.Pow(run.NumberUpAttack, steps),
        HealthStat = enemy.HealthStat * Math.Pow(run.NumberUpHealth, steps),
    };

    // Returns the row of a level, or the last row and how many levels lie between.
    private (DungeonCsv Run, DungeonLevelCsv Row, int Steps) Find(GameplayMode mode, int level)
    {
        var (run, levels) = dungeons[mode];
        var row = levels[Math.Clamp(level, 1, levels.Count) - 1];
        return (run, row, Math.Max(level - row.Level, 0));
    }
}
