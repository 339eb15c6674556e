namespace Money;

/// <summary>The player's balances. A currency without an entry has a balance of zero.</summary>
public sealed class PlayerMoneyCollection : BasePlayerComponent
{
    public Dictionary<MoneyType, PlayerMoney> Moneys { get; } = [];

    public BigNumber GetMoney(MoneyType type) => Moneys.GetValueOrDefault(type)?.Value ?? BigNumber.Zero;

    public void SetMoney(MoneyType type, BigNumber value) =>
        Moneys[type] = new PlayerMoney { MoneyType = type, Value = value };

    protected override void Describe(SavedFields fields) =>
        fields.Items("moneys", Moneys, static money => money.MoneyType);
}
