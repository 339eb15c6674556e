using Engine;

namespace UI;

/// <summary>The frame of a result: turning light, a big word, and below it whatever the player has won.</summary>
public class ResultPanel : Box
{
    public ResultPanel(string word)
    {
        Anchor = Anchor.Fill;
        Children = [Light, Banner = new Banner(word) { Anchor = Anchor.FillTop, Margin = (0, 168, 0, 0) }];
    }

    public TurningLight Light { get; } = new();

    public Banner Banner { get; }
}
