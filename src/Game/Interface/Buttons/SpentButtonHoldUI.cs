namespace UI;

/// <summary>A button with a price that buys repeatedly while it is held.</summary>
public class SpentButtonHoldUI : SpentButtonUI
{
    public SpentButtonHoldUI(MoneyType money = MoneyType.none, string text = "", ButtonStyle style = ButtonStyle.Green)
        : base(money, text, style) => Repeat = ButtonHold.Pace;
}
