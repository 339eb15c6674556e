using Enemy;

namespace Gameplay.Mode;

/// <summary>An enemy that a game mode wants to spawn.</summary>
/// <param name="EnemyType">The kind of enemy.</param>
/// <param name="AttackStat">Its attack, which replaces that of its kind.</param>
/// <param name="HealthStat">Its health, which replaces that of its kind.</param>
public readonly record struct EnemySpawn(EnemyType EnemyType, BigNumber AttackStat, BigNumber HealthStat)
{
    /// <summary>Whether it is a boss, which is larger and has other stats than normal enemies of its kind.</summary>
    public bool IsBoss { get; init; }

    /// <summary>Factor on the usual walking speed of this kind of enemy.</summary>
    public float SpeedFactor { get; init; } = 1;
}
