namespace Gameplay.Mode.Message;

/// <summary>
/// Tells skills to remove everything that they have in the scene. Published when a mode has opened, when the campaign
/// changes its scene, before the boss of a stage, when a floor of the ring dungeon begins, and when the hero dies.
/// </summary>
public readonly record struct SkillRemoveAllActiveObjectMessage;

/// <summary>
/// Resets the cooldowns of the skill bar. Published right after <see cref="SkillRemoveAllActiveObjectMessage"/>, except
/// when the hero dies.
/// </summary>
public readonly record struct SkillRefreshColldownNewModeMessage;

/// <summary>Published by <see cref="ManagerModeBase.StartWave"/> when a wave starts, before its enemies come.</summary>
public readonly record struct WaveStartMessage;

/// <summary>
/// Tells the screen whose health to show at the top: that of a boss, or in the ring dungeon that of every enemy. The
/// campaign publishes it on CampaignScope, other modes with <c>boss_instance_id</c>. On floors of the ring dungeon
/// without enemies, RestTime holds the seconds of that floor.
/// </summary>
public readonly record struct BossInstanceIdMessage(GameplayMode GameplayMode, int BossInstanceId, float RestTime);
