using Enemy;

namespace Gameplay.Mode.Campaign.Message;

// All of these travel on CampaignScope.

/// <summary>
/// The campaign has opened. Its parts take their manager and begin to listen, in the order each of them names.
/// </summary>
public readonly record struct OpenModeMessage(ManagerModeBase Manager);

/// <summary>The campaign has closed. Its parts stop listening; then every actor leaves.</summary>
public readonly record struct CloseModeMessage;

/// <summary>
/// A wave begins. Published when the campaign opens, after each change of the scene, and for each round of the walk
/// without a boss.
/// </summary>
public readonly record struct CampaignWaveStartMessage;

/// <summary>
/// The last foe of a wave has fallen, and the wave counter says what comes next. For a boss it is published last: first
/// <see cref="BossWinMessage"/>, then the stage moves on.
/// </summary>
public readonly record struct CampaignWinMessage(WinType WinType);

/// <summary>
/// The hero fell, or the boss's time ran out. Published by the battle after the wave counter, and after a lost wave the
/// stage, has moved back.
/// </summary>
public readonly record struct CampaignLoseMessage(LoseType LoseType);

/// <summary>The boss of a stage has fallen. Published before anything about the next stage changes.</summary>
public readonly record struct BossWinMessage;

/// <summary>The time to beat a boss is up. Published by the campaign; the battle then ends as lost.</summary>
public readonly record struct BossOutOfTimeMessage;

/// <summary>The player challenges the boss again. Published by the button.</summary>
public readonly record struct ClickFightBossMessage;

/// <summary>A fallen foe drops gold. Published once for each, with the place from which the coins fly.</summary>
public readonly record struct GoldDropMessage(BigNumber GoldEarn, Vector2 StartPos, bool IsBoss = false);

/// <summary>What a wave consists of: so many foes of some kinds, all equally strong.</summary>
public readonly record struct CampaignSpawnMessage(
    IReadOnlyList<EnemyType> Enemies, int EnemyNumber, BigNumber AttackStat, BigNumber HealthStat);

/// <summary>
/// The hero must appear. Published on CampaignScope when it opens, after the scene has changed for a won or lost stage,
/// and on the way to a boss.
/// </summary>
public readonly record struct HeroRespawnMessage;

/// <summary>A boss is due. Published on CampaignScope when a wave starts and it is the boss's turn.</summary>
public readonly record struct SpawnBossMessage(EnemyType EnemyType, BigNumber AttackStat, BigNumber HealthStat);

/// <summary>
/// The hero stands on another stage, and that is saved. Published by the campaign service: won when a boss was beaten,
/// lost when a wave drove the hero back.
/// </summary>
public readonly record struct CampaignStageChange(bool IsWin);

/// <summary>
/// The hero stands where no foot has trodden. Published right after <see cref="CampaignStageChange"/>.
/// </summary>
public readonly record struct CampaignReachMaxStage;

/// <summary>
/// A gift or a developer has put the hero on another stage: what goes on is called off. Published once that is told.
/// </summary>
public readonly record struct CampaignJumpMessage;

/// <summary>
/// The wave has changed: 1 to 4, -1 for the boss, -2 for the walk without a boss after losing to it. Published when a
/// wave is won and when the scene has changed.
/// </summary>
public readonly record struct CampaignWaveChange(int CurrentWave);
