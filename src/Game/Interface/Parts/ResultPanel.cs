namespace UI;

/// <summary>The frame of a result, as large as the window: turning light, a big word, and room for what was won.</summary>
public class ResultPanel : Box
{
    /// <param name="word">The word.</param>
    /// <param name="hint">What stands below, if not that a tap goes on.</param>
    public ResultPanel(string word, string? hint = null)
    {
        Anchor = Anchor.FillAcross;
        Height = Canvas.Height;
        Children =
        [
            Light,
            new Banner(word) { Anchor = Anchor.FillTop, Margin = (0, 168, 0, 0) },
            new Label(hint ?? Text(LocalizeConstant.TAP_TO_CLOSE), TextStyle.Message)
            {
                Align = TextAlign.Center,
                Anchor = Anchor.Bottom,
                Margin = (40, 0, 40, 116),
            },
        ];
    }

    /// <summary>What shines behind everything.</summary>
    public TurningLight Light { get; } = new() { Order = -2 };
}
