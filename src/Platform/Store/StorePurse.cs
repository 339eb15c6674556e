namespace Platform;

/// <summary>The player's money in the simulated store, formatted for display.</summary>
/// <param name="Money">The present amount.</param>
/// <param name="WeeklyMoney">The amount that is added each week.</param>
/// <param name="IsEnough">Whether the money is enough for the product.</param>
public sealed record StorePurse(string Money, string WeeklyMoney, bool IsEnough);
