namespace UI;

/// <summary>A result that fills the window: turning rays, a big word, and room for what was won.</summary>
public class ResultPanel : Box
{
    /// <param name="word">The word on the banner.</param>
    /// <param name="hue">The colour of the area of the game. See <see cref="Hues"/>.</param>
    /// <param name="hint">The text at the bottom, or null for the usual one: a click closes the view.</param>
    public ResultPanel(string word, string hue = Hues.Home, string? hint = null)
    {
        Anchor = Anchor.FillWidth;
        Height = Canvas.Height;
        PaletteSwap = Hues.GetPaletteSwap(hue);
        RayBackground = new RayBackground(hue) { Order = -2 };
        Children =
        [
            RayBackground,
            new Banner(word, hue) { Anchor = Anchor.FillTop, Margin = (0, 168, 0, 0) },
            new Label(hint ?? Text(LocalizeConstant.TAP_TO_CLOSE), TextStyle.Message)
            {
                Align = TextAlign.Center,
                Anchor = Anchor.Bottom,
                Margin = (40, 0, 40, 116),
            },
        ];
    }

    /// <summary>The turning rays behind the word and the rewards.</summary>
    public RayBackground RayBackground { get; }
}
