using Enemy;

namespace Gameplay.Mode.Message;

/// <summary>A boss is due. Published on CampaignScope when a wave starts and it is the boss's turn.</summary>
public readonly record struct SpawnBossMessage(EnemyType EnemyType, BigNumber AttackStat, BigNumber HealthStat);
