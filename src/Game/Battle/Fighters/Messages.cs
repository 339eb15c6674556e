namespace Character.Message;

/// <summary>
/// An actor has fallen: its health came to nothing and its timed effects are gone. Published by its stats, before
/// anything is counted or paid.
/// </summary>
public readonly record struct CharacterDieMessage(int InstanceId);

/// <summary>
/// Every actor must leave the scene. Published by a mode when it closes, and by whoever replaces a battle: a won or
/// lost stage, the way to a boss, the next floor of the ring dungeon.
/// </summary>
public readonly record struct DeSpawnAllCharacter;

/// <summary>
/// A foe of the campaign has fallen. Published by the battle after it took the foe off its lists, and before it looks
/// whether the wave is over.
/// </summary>
public readonly record struct EnemyCampaignDieMessage(bool IsBoss, Vector2 DiePosition);

/// <summary>
/// The health of an actor has changed or was set. Published by its stats with every hit and every healing; whoever
/// shows it writes the text.
/// </summary>
public readonly record struct HealthBarChangeMessage(int InstanceId, float CurrentHealthPercent, BigNumber CurrentHealthValue);
