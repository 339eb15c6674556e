namespace Character.Message;

/// <summary>
/// Published by a fighter's stats when its health has reached 0 and its timed effects have ended, before kills are
/// counted and rewards are given.
/// </summary>
public readonly record struct CharacterDieMessage(int InstanceId);

/// <summary>
/// Tells all fighters, projectiles and damage numbers to leave the scene. Published by a game mode when it closes, and
/// by the campaign when it changes its scene: after a won or lost stage, and when the player challenges a boss.
/// </summary>
public readonly record struct DeSpawnAllCharacter;

/// <summary>
/// Published by the campaign when an enemy has died, after it was removed from the living enemies and before the mode
/// checks whether the wave is over.
/// </summary>
public readonly record struct EnemyCampaignDieMessage(bool IsBoss, Vector2 DiePosition);

/// <summary>Published by a fighter's stats whenever its health is set, which each hit and each healing does.</summary>
public readonly record struct HealthBarChangeMessage(int InstanceId, float CurrentHealthPercent, BigNumber CurrentHealthValue);
