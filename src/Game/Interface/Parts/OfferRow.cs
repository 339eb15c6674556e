namespace UI;

/// <summary>One way out of a lack: a picture in a well, what it is, what it gives, and a button.</summary>
public sealed class OfferRow : Row
{
    /// <param name="icon">The key of the picture.</param>
    /// <param name="title">What it is.</param>
    /// <param name="detail">What it gives.</param>
    /// <param name="button">What takes the player there.</param>
    /// <param name="height">How high it is; the picture follows.</param>
    public OfferRow(string icon, string title, string detail, Button button, float height = 130)
    {
        var isHigh = height > 160;
        var well = height - (isHigh ? 50 : 30);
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
                Size = well,
                Background = "ui/well",
                Children = [new Picture(icon) { Size = well * 0.78f, Anchor = Anchor.Middle }],
            },
            new Column
            {
                Grow = 1,
                Children =
                [
                    new Label(title, isHigh ? TextStyle.Heading with { Size = 42 } : TextStyle.Heading),
                    new Label(detail, TextStyle.Soft),
                ],
            },
            button,
        ];
    }
}
