namespace UI;

/// <summary>A row that explains one thing: a picture, a heading and a few lines.</summary>
public sealed class HelpRow : Row
{
    private static readonly TextStyle HeadingStyle = TextStyle.Button with { Color = Palette.Gold };

    /// <param name="icon">The picture in the dark frame on the left: a node, or the key of a picture.</param>
    /// <param name="title">The key of the heading.</param>
    /// <param name="content">The key of the text below it.</param>
    /// <param name="frameSize">The width and height of the dark frame.</param>
    public HelpRow(Node icon, string title, string content, float frameSize = 170)
    {
        MinHeight = 236;
        Padding = (24, 24, 24, 30);
        Gap = 32;
        Background = "ui/row";
        Children =
        [
            new Box { Size = frameSize, Align = Anchor.Middle, Background = "ui/well", Children = [icon] },
            new Column
            {
                Grow = 1,
                Gap = 8,
                Children =
                [
                    new Label(Text(title), HeadingStyle),
                    new Label(Text(content), TextStyle.Body with { Size = 31 }) { Wraps = true },
                ],
            },
        ];
    }

    /// <inheritdoc cref="HelpRow(Node, string, string, float)"/>
    public HelpRow(string icon, string title, string content)
        : this(new Picture(icon) { Size = 122 }, title, content)
    {
    }
}
