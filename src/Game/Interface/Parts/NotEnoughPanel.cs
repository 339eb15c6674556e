using SkiaSharp;

namespace UI;

/// <summary>The frame of a <see cref="NotEnoughModal"/>: a picture, a text, and room for offers.</summary>
public sealed class NotEnoughPanel : ModalPanel
{
    /// <param name="money">The currency that has run out.</param>
    /// <param name="light">The colour of the light behind its picture.</param>
    /// <param name="title">The key of the title.</param>
    /// <param name="text">The key of the text.</param>
    public NotEnoughPanel(MoneyType money, SKColor light, string title, string text)
        : base(Text(title))
    {
        HasCloseButton = true;
        Add(new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(money), light, 176));
        Add(new Label(Text(text), TextStyle.Message)
        {
            Align = TextAlign.Center,
            Wraps = true,
            Margin = (0, 0, 0, 12),
        });
    }
}
