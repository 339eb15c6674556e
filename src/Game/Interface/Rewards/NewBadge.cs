namespace UI;

/// <summary>Says on the corner of a card that the player never had it before.</summary>
public sealed class NewBadge : Box
{
    public NewBadge()
    {
        Floats = true;
        Anchor = Anchor.TopRight;
        Offset = new Vector2(10, -10);
        Order = 4;
        Padding = (10, 0);
        Corner = 14;
        Fill = Palette.Alert;
        Add(new Label(Text(LocalizeConstant.NEW_FIND), TextStyle.Strong with { Size = 22 }));
    }
}
