namespace Character.Message;

/// <summary>
/// Published by a fighter's stats when its health has reached 0 and its timed effects have ended, before kills are
/// counted and rewards are given.
/// </summary>
public readonly record struct CharacterDieMessage(int InstanceId);

/// <summary>
/// Tells all fighters, projectiles and damage numbers to leave the scene. Published by a mode when it closes, and by
/// the campaign when it changes its scene: after a won or lost stage, and on the way to a boss.
/// </summary>
public readonly record struct DeSpawnAllCharacter;

/// <summary>
/// Published by the battle when an enemy of the campaign has died, after it was removed from the lists and before the
/// battle checks whether the wave is over.
/// </summary>
public readonly record struct EnemyCampaignDieMessage(bool IsBoss, Vector2 DiePosition);

/// <summary>Published by a fighter's stats whenever its health is set, which each hit and each healing does.</summary>
public readonly record struct HealthBarChangeMessage(int InstanceId, float CurrentHealthPercent, BigNumber CurrentHealthValue);
