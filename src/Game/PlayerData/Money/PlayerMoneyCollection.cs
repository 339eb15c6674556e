/*
 * Holds one balance per currency; a currency without an entry reads as the default BigNumber.
 */
using PlayerData;
using Resource;

namespace Money;

/// <summary>The player's balances.</summary>
public sealed class PlayerMoneyCollection : BasePlayerComponent
{
    public Dictionary<MoneyType, BigNumber> Moneys { get; } = [];

    public BigNumber GetMoney(MoneyType type) => Moneys.GetValueOrDefault(type);
}
