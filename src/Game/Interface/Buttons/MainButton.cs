namespace UI;

/// <summary>A button along the bottom of a modal.</summary>
public sealed class MainButton : BaseButtonUI
{
    private static readonly TextStyle LargeStyle = TextStyle.Button with { Size = 42 };

    public MainButton(ButtonStyle style, string text)
        : base(style)
    {
        Height = 112;
        MaxWidth = 540;
        Add(new Label(text, LargeStyle) { Align = TextAlign.Center });
    }
}
