namespace Ring.Message;

/// <summary>A ring was equipped or unequipped. Published right before all bonuses are summed again.</summary>
public readonly record struct RingEquippedMessage;

/// <summary>A ring has gained a star. If it is the equipped one, all bonuses have been summed again.</summary>
public readonly record struct RingEnhanceMessage;

/// <summary>A ring was dismantled. Published after the player has received the dust for it.</summary>
public readonly record struct RingDismantle;
