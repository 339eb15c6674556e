using Character;

namespace Enemy;

/// <summary>How a kind of foe fights.</summary>
/// <param name="EnemyType">The kind.</param>
/// <param name="AttackDistance">How far it reaches, in units of the world.</param>
/// <param name="MoveSpeed">How fast it walks, in units of the world a second.</param>
/// <param name="IsBig">Whether it has the body of a giant.</param>
/// <param name="Bullet">What it shoots; empty for those who strike.</param>
/// <param name="Impact">The effect where its blow lands.</param>
/// <param name="Stats">Its stats, as a foe and as a boss, and what each level adds to them.</param>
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
            var (first, increment) = isBoss ? (stat.BossStat, stat.BossIncrement) : (stat.NormalStat, stat.NormalIncrement);
            stats.ReplaceStat(stat.StatType, first + (increment * (level - 1)));
        }

        return stats;
    }
}

/// <summary>One stat of a kind of foe: as a foe and as a boss at level 1, and what each level adds.</summary>
public readonly record struct EnemyStat(
    StatType StatType, BigNumber NormalStat, BigNumber BossStat, BigNumber NormalIncrement, BigNumber BossIncrement)
{
    /// <summary>Reads <c>health:28:252:7:63</c>; what is left out is as the foe's, and nothing for each level.</summary>
    public static EnemyStat Read(TableCell cell)
    {
        var normal = cell[1].Value(BigNumber.Parse);
        return new EnemyStat(cell[0].Enum<StatType>(), normal, Or(cell[2], normal), Or(cell[3], default), Or(cell[4], default));
    }

    private static BigNumber Or(TableCell cell, BigNumber otherwise) =>
        cell.IsEmpty ? otherwise : cell.Value(BigNumber.Parse);
}
