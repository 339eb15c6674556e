namespace Player.Message;

/// <summary>
/// A hero has joined that was not there before. Published by the hero service after the mastery point for it is
/// granted.
/// </summary>
public readonly record struct EarnHeroMessage;

/// <summary>
/// The hero's stats were worked out anew after something worn, owned or lasting has changed. Published by the stats
/// service; whoever shows the hero's power follows it.
/// </summary>
public readonly record struct PlayerStatChange;

/// <summary>
/// A stat can be trained no further. Published right after its <see cref="Character.PlayerStatEnhanceMessage"/>.
/// </summary>
public readonly record struct StatMaxLevel;

/// <summary>
/// Another hero goes to battle. Published by the hero service once it is saved. The hero's stats hear it first and
/// are right for everyone else; the campaign's battle follows, then all others.
/// </summary>
public readonly record struct ChangeHeroMessage(int HeroTo);
