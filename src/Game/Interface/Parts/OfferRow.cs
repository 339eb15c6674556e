namespace UI;

/// <summary>An offer to a player who lacks something: a picture, its title, what it gives, and a button.</summary>
public sealed class OfferRow : Row
{
    /// <param name="icon">The key of the picture.</param>
    /// <param name="title">The title.</param>
    /// <param name="detail">What it gives.</param>
    /// <param name="button">The button that accepts the offer.</param>
    /// <param name="height">The height of the row. The size of the picture follows from it.</param>
    public OfferRow(string icon, string title, string detail, Button button, float height = 130)
    {
        var isHigh = height > 160;
        var frameSize = height - (isHigh ? 50 : 30);
        Height = height;
        Background = "ui/row";
        Padding = (isHigh ? 22 : 14, 10, isHigh ? 24 : 16, 14);
        Gap = 22;
        button.Width = 250;
        button.Height = 96;
        Children =
        [
            new Box
            {
                Size = frameSize,
                Background = "ui/well",
                Children = [new Picture(icon) { Size = frameSize * 0.78f, Anchor = Anchor.Middle }],
            },
            new Column
            {
                Grow = 1,
                Children =
                [
                    new Label(title, isHigh ? TextStyle.Heading with { Size = 42 } : TextStyle.Heading),
                    new Label(detail, TextStyle.Secondary),
                ],
            },
            button,
        ];
    }
}
