namespace UI;

/// <summary>A badge on the corner of a card. It says that the player has got the item for the first time.</summary>
public sealed class NewBadge : Box
{
    public NewBadge()
    {
        Floats = true;
        Anchor = Anchor.TopRight;
        Offset = new Vector2(10, -10);
        Order = 4;
        Padding = (10, 0);
        CornerRadius = 14;
        Fill = Palette.Alert;
        Add(new Label(Text(LocalizeConstant.NEW_FIND), TextStyle.Strong with { Size = 22 }));
    }
}
