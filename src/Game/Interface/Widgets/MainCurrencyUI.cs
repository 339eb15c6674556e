namespace UI;

/// <summary>The gold and the gems of the player, above everything.</summary>
public class MainCurrencyUI : Row
{
    public MainCurrencyUI()
    {
        Gap = 24;
        Children = [new CurrencyMoneyIconUI(MoneyType.gold) { Width = Gems.Width }, Gems];
    }

    public CurrencyMoneyIconUI Gems { get; } = new(MoneyType.gem) { Width = 250 };
}
