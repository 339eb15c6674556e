using Engine;
using SkiaSharp;

namespace UI;

/// <summary>A tab that stands for a sheet. The open one is joined to the panel below it.</summary>
public sealed class ButtonHeroTabUI : BaseButtonUI
{
    private const float ActiveHeight = 88;
    private const float InactiveHeight = 68;

    // A closed one ends at the upper edge of the panel, the open one covers it.
    private const float AboveEdge = 6;

    private static readonly TextStyle ActiveName = TextStyle.Row with { Outline = 0.11f };
    private static readonly TextStyle InactiveName = TextStyle.Row with { Color = new SKColor(0xFF9A92CC) };

    private readonly Label name;

    public ButtonHeroTabUI(SheetType sheetType, string text)
    {
        SheetType = sheetType;
        Padding = (16, 0);
        name = Add(new Label(text) { Align = TextAlign.Center });
        SetStateButton(false);
    }

    public SheetType SheetType { get; }

    public void SetOnClick(Action<ButtonHeroTabUI> action) => Clicked = () => action(this);

    /// <summary>Shows whether its sheet is the open one.</summary>
    public void SetStateButton(bool active)
    {
        Height = active ? ActiveHeight : InactiveHeight;
        Margin = active ? 0 : (0, 0, 0, AboveEdge);
        Background = active ? "ui/tab_on" : "ui/tab_off";
        name.Style = active ? ActiveName : InactiveName;
    }
}
