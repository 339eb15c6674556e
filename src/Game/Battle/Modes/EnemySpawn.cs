using Enemy;

namespace Gameplay.Mode;

/// <summary>A foe as its mode brings it.</summary>
/// <param name="EnemyType">Its kind.</param>
/// <param name="AttackStat">Its attack, in place of that of its kind.</param>
/// <param name="HealthStat">Its health, in place of that of its kind.</param>
public readonly record struct EnemySpawn(EnemyType EnemyType, BigNumber AttackStat, BigNumber HealthStat)
{
    /// <summary>Whether it is a boss: larger, and with what else a boss of its kind has.</summary>
    public bool IsBoss { get; init; }

    /// <summary>How fast it walks, as a share of the pace of its kind.</summary>
    public float Pace { get; init; } = 1;
}
