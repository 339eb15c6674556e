namespace Money;

/// <summary>The balance of one currency.</summary>
public sealed class PlayerMoney : ISaved
{
    public MoneyType MoneyType { get; set; }

    public BigNumber Value { get; set; }

    public void Describe(SavedFields fields)
    {
        MoneyType = fields.Value("money_type", MoneyType);
        Value = fields.Value("money_value", Value);
    }
}
