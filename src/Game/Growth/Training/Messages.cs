namespace Character;

/// <summary>
/// A stat was trained: its new level, its value now and the price of the next level. Published once paid and saved.
/// Training health sends a second one for regeneration.
/// </summary>
public readonly record struct PlayerStatEnhanceMessage(StatType StatType, int Level, BigNumber CurrentStat, BigNumber CurrentCost);
