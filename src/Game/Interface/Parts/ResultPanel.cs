namespace UI;

/// <summary>The frame of a result, as large as the window: turning light, a big word, and room for what was won.</summary>
public class ResultPanel : Box
{
    /// <param name="word">The word.</param>
    /// <param name="hue">The colour of the place where it was won.</param>
    /// <param name="hint">What stands below, if not that a tap goes on.</param>
    public ResultPanel(string word, string hue = Hues.Home, string? hint = null)
    {
        Anchor = Anchor.FillAcross;
        Height = Canvas.Height;
        Dye = Hues.Swap(hue);
        Light = new TurningLight(hue) { Order = -2 };
        Children =
        [
            Light,
            new Banner(word, hue) { Anchor = Anchor.FillTop, Margin = (0, 168, 0, 0) },
            new Label(hint ?? Text(LocalizeConstant.TAP_TO_CLOSE), TextStyle.Message)
            {
                Align = TextAlign.Center,
                Anchor = Anchor.Bottom,
                Margin = (40, 0, 40, 116),
            },
        ];
    }

    /// <summary>What shines behind everything.</summary>
    public TurningLight Light { get; }
}
