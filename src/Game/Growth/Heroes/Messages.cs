namespace Player.Message;

/// <summary>The player got a new hero. Published by the hero service after the mastery point for it.</summary>
public readonly record struct EarnHeroMessage;

/// <summary>
/// The hero's stats were recomputed after a change of equipment, of owned items or of lasting bonuses. Published by the
/// stats service. Views that show the hero's power update when they get this.
/// </summary>
public readonly record struct PlayerStatChange;

/// <summary>
/// A stat can be trained no further. Published right after its <see cref="Character.PlayerStatEnhanceMessage"/>.
/// </summary>
public readonly record struct StatMaxLevel;

/// <summary>
/// Another hero fights now. Published by the hero service once it is saved. The stats service gets it first, so that
/// the hero's stats are right for everyone else; the campaign's battle follows, then all others.
/// </summary>
public readonly record struct ChangeHeroMessage(int HeroTo);
