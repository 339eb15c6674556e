namespace UI;

/// <summary>One way out of a lack: a picture in a well, what it is, what it gives, and a button.</summary>
public sealed class OfferRow : Row
{
    public OfferRow(string icon, string title, string detail, Button button)
    {
        Height = 130;
        Background = "ui/row";
        Padding = (14, 10, 16, 14);
        Gap = 22;
        button.Width = 250;
        button.Height = 96;
        Children =
        [
            new Box
            {
                Size = 100,
                Background = "ui/well",
                Children = [new Picture(icon) { Size = 78, Anchor = Anchor.Middle }],
            },
            new Column
            {
                Grow = 1,
                Children = [new Label(title, TextStyle.Heading), new Label(detail, TextStyle.Soft)],
            },
            button,
        ];
    }
}
