using Engine;
using Localize;

namespace UI;

/// <summary>The frame of a result, as large as the window: turning light, a big word, and room for what was won.</summary>
public class ResultPanel : Box
{
    private readonly Label close = new(TextStyle.Body with { Size = 34 })
    {
        Text = LocalizeService.GetLocalizedString(LocalizeConstant.TAP_TO_CLOSE),
        Align = TextAlign.Center,
        Anchor = Anchor.Bottom,
        Margin = (40, 0, 40, 116),
    };

    public ResultPanel(string word)
    {
        Anchor = Anchor.Fill;
        Children = [Light, new Banner(word) { Anchor = Anchor.FillTop, Margin = (0, 168, 0, 0) }, close];
    }

    /// <summary>What shines behind everything.</summary>
    public TurningLight Light { get; } = new() { Order = -2 };

    /// <summary>Whether it tells the player to tap anywhere; not where a button must be pressed.</summary>
    public bool ClosesByTap
    {
        get => close.Active;
        set => close.Active = value;
    }
}
