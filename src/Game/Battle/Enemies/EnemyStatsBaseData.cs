using Character;

namespace Enemy;

/// <summary>The base stats of a kind of enemy.</summary>
/// <param name="EnemyType">The kind.</param>
/// <param name="AttackDistance">Attack range in units of the world.</param>
/// <param name="MoveSpeed">Walking speed in units of the world per second.</param>
/// <param name="IsBig">Whether it is a large enemy that normally fights as a big boss.</param>
/// <param name="Bullet">The kind of projectile that it shoots; empty for melee.</param>
/// <param name="Impact">The visual effect of a melee hit.</param>
/// <param name="Stats">Its stats as a normal enemy and as a boss, with their growth per level.</param>
public sealed record EnemyStatsBaseData(
    EnemyType EnemyType, float AttackDistance, float MoveSpeed, bool IsBig, string Bullet, string Impact, IReadOnlyList<EnemyStat> Stats)
{
    public static EnemyStatsBaseData Read(TableRow row) => new(
        row.Key("kind").Enum<EnemyType>(), row["attack_distance"].Float, row["move_speed"].Float,
        row["big"].Bool, row["bullet"].Text, row["impact"].Text, row["stats"].List(EnemyStat.Read));

    public Stats GetStats(bool isBoss, int level)
    {
        var stats = new Stats();
        foreach (var stat in Stats)
        {
            var (value, increment) = isBoss ? (stat.BossStat, stat.BossIncrement) : (stat.NormalStat, stat.NormalIncrement);
            stats.ReplaceStat(stat.StatType, value + (increment * (level - 1)));
        }

        return stats;
    }
}

/// <summary>One stat of a kind of enemy, normal and as a boss: the value at level 1 and the growth per level.</summary>
public readonly record struct EnemyStat(
    StatType StatType, BigNumber NormalStat, BigNumber BossStat, BigNumber NormalIncrement, BigNumber BossIncrement)
{
    /// <summary>
    /// Reads <c>health:28:252:7:63</c>. The boss's value is the normal one by default, and growth is 0.
    /// </summary>
    public static EnemyStat Read(TableCell cell)
    {
        var normalValue = cell[1].Value(BigNumber.Parse);
        return new EnemyStat(
            cell[0].Enum<StatType>(), normalValue,
            ReadOrDefault(cell[2], normalValue), ReadOrDefault(cell[3], default), ReadOrDefault(cell[4], default));
    }

    private static BigNumber ReadOrDefault(TableCell cell, BigNumber defaultValue) =>
        cell.IsEmpty ? defaultValue : cell.Value(BigNumber.Parse);
}
