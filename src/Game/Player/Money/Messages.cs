namespace Money.Message;

/// <summary>
/// Currency came in. Published right after the currency itself (see <see cref="MoneyType"/>); setting a balance and
/// granting several keys at once publish only that.
/// </summary>
public readonly record struct MoneyEarnMessage(MoneyType Type, BigNumber Value);

/// <summary>Currency was paid. Published right after the currency itself (see <see cref="MoneyType"/>).</summary>
public readonly record struct MoneySpendMessage(MoneyType Type, BigNumber Value);
