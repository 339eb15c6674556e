namespace UI;

/// <summary>The player's gold and gems, at the top of the screen.</summary>
public class MainCurrencyUI : Row
{
    public MainCurrencyUI()
    {
        Gap = 24;
        Children = [new CurrencyMoneyIconUI(MoneyType.gold) { Width = Gems.Width }, Gems];
    }

    public CurrencyMoneyIconUI Gems { get; } = new(MoneyType.gem) { Width = 250 };
}
