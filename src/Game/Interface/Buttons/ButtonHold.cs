namespace UI;

/// <summary>A button that clicks at once, and again and again while it is held.</summary>
public class ButtonHold : BaseButtonUI
{
    /// <summary>After half a second, twenty clicks per second of game time.</summary>
    public static readonly HoldRepeat Pace = new(FirstDelay: 0.5f, SecondDelay: 0.05f);

    public ButtonHold(ButtonStyle style = ButtonStyle.None, string text = "")
        : base(style, text) => Repeat = Pace;
}
