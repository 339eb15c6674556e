namespace Ring.Message;

/// <summary>A ring was put on or taken off. Published before the lasting bonuses are summed.</summary>
public readonly record struct RingEquippedMessage;

/// <summary>
/// A ring has gained a star. Published once paid and saved, and after the lasting bonuses if the ring is worn.
/// </summary>
public readonly record struct RingEnhanceMessage;

/// <summary>A ring has become dust. Published after the dust is in the purse.</summary>
public readonly record struct RingDismantle;
