namespace UI;

/// <summary>The gold and the gems of the player, above everything.</summary>
public class MainCurrencyUI : Row
{
    public MainCurrencyUI()
    {
        Gap = 24;
        Children =
        [
            new CurrencyMoneyIconUI(MoneyType.gold) { Width = 250 },
            new CurrencyMoneyIconUI(MoneyType.gem) { Width = 250 },
        ];
    }
}
