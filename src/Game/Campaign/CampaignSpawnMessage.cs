using Enemy;

namespace Gameplay.Campaign;

/// <summary>What a wave consists of: so many foes of some kinds, all equally strong.</summary>
public readonly record struct CampaignSpawnMessage(
    IReadOnlyList<EnemyType> Enemies, int EnemyNumber, BigNumber AttackStat, BigNumber HealthStat);
