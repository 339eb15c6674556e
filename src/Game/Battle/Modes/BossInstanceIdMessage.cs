namespace Gameplay;

/// <summary>
/// A boss stands on the field. In the campaign published on CampaignScope, once the boss has its health and attack; in
/// the other modes it comes with <c>boss_instance_id</c>. The ring dungeon also announces a pause: no boss, and so many
/// seconds of rest.
/// </summary>
public readonly record struct BossInstanceIdMessage(GameplayMode GameplayMode, int BossInstanceId, float RestTime);
