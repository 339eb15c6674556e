namespace UI;

/// <summary>A ribbon with a title that hangs over the upper edge of a panel.</summary>
public sealed class Ribbon : Box
{
    private readonly Label title = new(TextStyle.Title) { Align = TextAlign.Center };

    public Ribbon(string text = "")
    {
        MinWidth = 516;
        MaxWidth = 760;
        Height = 94;
        Padding = (88, 0, 88, 16);
        Floats = true;
        Touchable = true;
        Anchor = Anchor.Top;
        Offset = new Vector2(0, -38);
        Background = "ui/ribbon";
        Text = text;
        Add(title);
    }

    /// <summary>The title. Without one, the ribbon is hidden.</summary>
    public string Text
    {
        get => title.Text;
        set
        {
            title.Text = value;
            Active = value.Length > 0;
        }
    }

    /// <summary>The colour of the ribbon, if it differs from that of the panel. See <see cref="Hues"/>.</summary>
    public string Hue
    {
        init => PaletteSwap = Hues.GetPaletteSwap(value);
    }
}
