namespace Money;

/// <summary>The player's balances. What was never earned is not there and counts as nothing.</summary>
public sealed class PlayerMoneyCollection : BasePlayerComponent
{
    public Dictionary<MoneyType, PlayerMoney> Moneys { get; } = [];

    public BigNumber GetMoney(MoneyType type) => Moneys.GetValueOrDefault(type)?.Value ?? BigNumber.Zero;

    public void SetMoney(MoneyType type, BigNumber value) =>
        Moneys[type] = new PlayerMoney { MoneyType = type, Value = value };

    protected override void Describe(SavedFields fields) =>
        fields.Items("moneys", Moneys, static money => money.MoneyType);
}
