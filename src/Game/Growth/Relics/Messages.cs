namespace Relic.Message;

/// <summary>The player has found a relic. Published after all bonuses were summed again.</summary>
public readonly record struct RelicUnlockMessage;

/// <summary>
/// The player has equipped a relic. Published after the relic skills have changed. Not published for a relic that is
/// equipped automatically because it is the first of its kind.
/// </summary>
public readonly record struct RelicEquippedMessage(RelicType RelicType);

/// <summary>A relic has gained a level. Published right before all bonuses are summed again.</summary>
public readonly record struct RelicEnhanceMessage;
