namespace Money.Message;

/// <summary>
/// Published when the player receives currency, right after the message with its <see cref="MoneyType"/>. Setting a
/// balance, or adding several currencies at once, publishes only the <see cref="MoneyType"/>.
/// </summary>
public readonly record struct MoneyEarnMessage(MoneyType Type, BigNumber Value);

/// <summary>
/// Published when the player pays with currency, right after the message with its <see cref="MoneyType"/>.
/// </summary>
public readonly record struct MoneySpendMessage(MoneyType Type, BigNumber Value);
