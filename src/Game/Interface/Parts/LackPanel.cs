using SkiaSharp;

namespace UI;

/// <summary>The frame of a window that opens when something has run out: what it is, a word about it, and room for ways out.</summary>
public sealed class LackPanel : ModalPanel
{
    /// <param name="money">What has run out.</param>
    /// <param name="light">The light behind its picture.</param>
    /// <param name="title">The key of the title.</param>
    /// <param name="text">The key of the word about it.</param>
    public LackPanel(MoneyType money, SKColor light, string title, string text)
        : base(Text(title))
    {
        HasClose = true;
        Add(new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(money), light, 176));
        Add(new Label(Text(text), TextStyle.Message)
        {
            Align = TextAlign.Center,
            Wraps = true,
            Margin = (0, 0, 0, 12),
        });
    }
}
