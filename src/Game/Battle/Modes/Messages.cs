namespace Gameplay.Mode.Message;

/// <summary>
/// Everything that skills have in the air vanishes. Published when a mode has opened, when the campaign changes its
/// scene, when a run through the ring dungeon begins, and when the hero starts to fall.
/// </summary>
public readonly record struct SkillRemoveAllActiveObjectMessage;

/// <summary>
/// All skills are ready again. Published right after <see cref="SkillRemoveAllActiveObjectMessage"/>, except when the
/// hero falls.
/// </summary>
public readonly record struct SkillRefreshColldownNewModeMessage;

/// <summary>A wave begins: in the campaign, in each dungeon, and on each floor of the ring dungeon.</summary>
public readonly record struct WaveStartMessage;

/// <summary>
/// A boss stands on the field. In the campaign published on CampaignScope, once the boss has its health and attack; in
/// the other modes it comes with <c>boss_instance_id</c>. The ring dungeon also announces a pause: no boss, and so many
/// seconds of rest.
/// </summary>
public readonly record struct BossInstanceIdMessage(GameplayMode GameplayMode, int BossInstanceId, float RestTime);
