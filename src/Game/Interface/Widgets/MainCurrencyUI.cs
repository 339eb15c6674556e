namespace UI;

/// <summary>The gold and the gems of the player, above everything.</summary>
public class MainCurrencyUI : Row
{
    public MainCurrencyUI()
    {
        Gap = 28;
        Children = [new CurrencyMoneyIconUI(MoneyType.gold), new CurrencyMoneyIconUI(MoneyType.gem)];
    }
}
