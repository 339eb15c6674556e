namespace UI;

/// <summary>A button with a price that buys repeatedly while it is held.</summary>
public class SpentButtonHoldUI : SpentButtonUI
{
    public SpentButtonHoldUI(MoneyType money = MoneyType.none, string text = "", ButtonStyle look = ButtonStyle.Green)
        : base(money, text, look) => Repeat = ButtonHold.Pace;
}
