namespace Gameplay.Mode.Message;

/// <summary>
/// Tells skills to remove everything that they have in the scene. Published when a mode has opened, when the campaign
/// changes its scene, when a floor of the ring dungeon begins, and when the hero dies.
/// </summary>
public readonly record struct SkillRemoveAllActiveObjectMessage;

/// <summary>
/// Resets the cooldowns of all skills. Published right after <see cref="SkillRemoveAllActiveObjectMessage"/>, except
/// when the hero dies.
/// </summary>
public readonly record struct SkillRefreshColldownNewModeMessage;

/// <summary>
/// Published when a wave starts: in the dungeons, on each floor of the ring dungeon, and in the campaign, where
/// <c>BattleHandler</c> publishes it after <c>CampaignWaveStartMessage</c>.
/// </summary>
public readonly record struct WaveStartMessage;

/// <summary>
/// Tells the screen which boss to show. The campaign publishes it on CampaignScope, once the boss has its health and
/// attack. Other modes publish it with <c>boss_instance_id</c>. On floors of the ring dungeon without enemies, there is
/// no boss, and RestTime holds the seconds of that floor.
/// </summary>
public readonly record struct BossInstanceIdMessage(GameplayMode GameplayMode, int BossInstanceId, float RestTime);
