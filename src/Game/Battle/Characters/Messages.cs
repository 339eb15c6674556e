namespace Character.Message;

/// <summary>
/// Published by a fighter's stats when its health has reached 0 and its timed effects have ended, before kills are
/// counted and rewards are given.
/// </summary>
public readonly record struct CharacterDieMessage(int InstanceId);

/// <summary>
/// Tells all fighters, projectiles, explosions and damage numbers to leave the scene. Published by a game mode when it
/// closes, and by the campaign when it changes its scene, for example after a won stage or a defeat.
/// </summary>
public readonly record struct DeSpawnAllCharacter;

/// <summary>
/// Published by the campaign when an enemy has died, after it was removed from the living enemies and before the mode
/// checks whether the wave is over.
/// </summary>
public readonly record struct EnemyCampaignDieMessage(bool IsBoss, Vector2 DiePosition);

/// <summary>
/// Published by a fighter's stats whenever its health is set, which each hit and each healing does. The boss of the
/// trait dungeon publishes it for the health of its level.
/// </summary>
public readonly record struct HealthBarChangeMessage(int InstanceId, float CurrentHealthPercent, BigNumber CurrentHealthValue);
