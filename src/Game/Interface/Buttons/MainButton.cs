namespace UI;

/// <summary>A large button, mostly at the bottom of a view.</summary>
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
