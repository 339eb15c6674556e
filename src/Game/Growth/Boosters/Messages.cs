namespace Booster.Message;

/// <summary>
/// A booster was activated or has run out. Published before all bonuses are summed again.
/// </summary>
public readonly record struct BoosterTriggerChange;

/// <summary>
/// A booster was activated. Published right after <see cref="BoosterTriggerChange"/>, once for each booster that has
/// renewed itself.
/// </summary>
public readonly record struct BoosterReceive;

/// <summary>
/// The player has watched enough ads for the next VIP level. Published after the level has changed, right before all
/// bonuses are summed again.
/// </summary>
public readonly record struct BoosterVipLevelUp;
