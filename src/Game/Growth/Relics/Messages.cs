namespace Relic.Message;

/// <summary>A relic was found. Published right after the lasting bonuses were summed.</summary>
public readonly record struct RelicUnlockMessage;

/// <summary>A relic was equipped. Published after the relic skills have changed.</summary>
public readonly record struct RelicEquippedMessage(RelicType RelicType);

/// <summary>
/// A relic has risen in level. Published once paid and saved, right before the lasting bonuses are summed.
/// </summary>
public readonly record struct RelicEnhanceMessage;
