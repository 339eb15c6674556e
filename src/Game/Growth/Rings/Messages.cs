namespace Ring.Message;

/// <summary>A ring was put on or taken off. Published before the lasting bonuses are summed.</summary>
public readonly record struct RingEquippedMessage;

/// <summary>A ring has gained a star. Published once saved, and after the lasting bonuses if it is worn.</summary>
public readonly record struct RingEnhanceMessage;

/// <summary>A ring was dismantled. Published after the player has received the dust for it.</summary>
public readonly record struct RingDismantle;
