using Enemy;

namespace Gameplay.Mode.Campaign.Message;

// All messages in this file are published on CampaignScope, except CampaignSpawnMessage, which is only returned.

/// <summary>
/// The campaign is opening. Its handlers now subscribe to messages, in the order of
/// <see cref="ManagerModeCampaignSubscriber.OpenOrder"/>.
/// </summary>
public readonly record struct OpenModeMessage(ManagerModeBase Manager);

/// <summary>The campaign is closing. Its handlers unsubscribe. After that, all characters are removed.</summary>
public readonly record struct CloseModeMessage;

/// <summary>
/// A wave begins. Published when the campaign opens, after each change of the scene, and after each wave that was won.
/// </summary>
public readonly record struct CampaignWaveStartMessage;

/// <summary>
/// The last enemy of a wave is dead, and the campaign service already has the number of the next wave. For a boss, this
/// is published after <see cref="BossWinMessage"/> and after the change of the stage.
/// </summary>
public readonly record struct CampaignWinMessage(WinType WinType);

/// <summary>
/// The hero is dead, or the time for the boss is over. Published after the campaign service has changed the wave, and
/// for a lost wave also the stage.
/// </summary>
public readonly record struct CampaignLoseMessage(LoseType LoseType);

/// <summary>The boss of a stage is dead. Published before the stage changes.</summary>
public readonly record struct BossWinMessage;

/// <summary>
/// The time to beat a boss is up, and the fight has ended as lost. Published before <see cref="CampaignLoseMessage"/>.
/// </summary>
public readonly record struct BossOutOfTimeMessage;

/// <summary>The player challenges the boss again. Published by the button.</summary>
public readonly record struct ClickFightBossMessage;

/// <summary>A dead enemy drops gold. Published once for each, with the position from which the coins fly.</summary>
public readonly record struct GoldDropMessage(BigNumber GoldEarn, Vector2 StartPos, bool IsBoss = false);

/// <summary>The enemies of a wave or a boss: their kinds, their number, and the strength of each.</summary>
public readonly record struct CampaignSpawnMessage(
    IReadOnlyList<EnemyType> Enemies, int EnemyNumber, BigNumber AttackStat, BigNumber HealthStat);

/// <summary>Spawns the hero. Published when the campaign opens, and with each change of the scene.</summary>
public readonly record struct HeroRespawnMessage;

/// <summary>Spawns the boss. Published when the wave of the boss starts.</summary>
public readonly record struct SpawnBossMessage(EnemyType EnemyType, BigNumber AttackStat, BigNumber HealthStat);

/// <summary>
/// The player is on another stage. Published by the campaign service: with true after a beaten boss or when a gift code
/// or a developer sets the stage, with false when a lost wave leads back.
/// </summary>
public readonly record struct CampaignStageChange(bool IsWin);

/// <summary>
/// The player has reached a stage for the first time. Published right after <see cref="CampaignStageChange"/>.
/// </summary>
public readonly record struct CampaignReachMaxStage;

/// <summary>
/// A gift code or a developer has moved the player to another stage, so that the current battle ends. Published after
/// <see cref="CampaignStageChange"/>.
/// </summary>
public readonly record struct CampaignJumpMessage;

/// <summary>
/// The wave has changed: 1 to 4, -1 for the boss, -2 for the wave that repeats after losing to the boss. Published when
/// the campaign opens, when a wave is won, and when the scene has changed.
/// </summary>
public readonly record struct CampaignWaveChange(int CurrentWave);
