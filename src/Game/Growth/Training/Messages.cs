namespace Character;

/// <summary>
/// A stat was trained. Contains its new level and value, and the price of the next level. Training health also
/// publishes this message for health regeneration.
/// </summary>
public readonly record struct PlayerStatEnhanceMessage(StatType StatType, int Level, BigNumber CurrentStat, BigNumber CurrentCost);
