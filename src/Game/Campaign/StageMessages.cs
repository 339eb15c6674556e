namespace Gameplay.Message;

// All of these travel on CampaignScope.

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
/// The wave has changed: 1 to 4, -1 for the boss, -2 for the walk without a boss after losing to it. Published when a
/// wave is won and when the scene has changed.
/// </summary>
public readonly record struct CampaignWaveChange(int CurrentWave);
