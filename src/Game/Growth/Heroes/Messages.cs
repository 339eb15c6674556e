namespace Player.Message;

/// <summary>The player got a new hero and its mastery point. Published before the hero's bonuses are counted.</summary>
public readonly record struct EarnHeroMessage;

/// <summary>
/// The hero's stats were recomputed after a change of equipment, of owned items or of lasting bonuses. Published by the
/// stats service. Views that show the hero's power update when they get this.
/// </summary>
public readonly record struct PlayerStatChange;

/// <summary>
/// A stat has reached its highest level. Published right after its <see cref="Character.PlayerStatEnhanceMessage"/>.
/// </summary>
public readonly record struct StatMaxLevel;

/// <summary>
/// The player has equipped another hero. The stats service gets the message first, so that the hero's stats are right
/// for all other subscribers, then the current game mode.
/// </summary>
public readonly record struct ChangeHeroMessage(int HeroTo);
