namespace UI;

/// <summary>The frame of a sheet without tabs: a ribbon with its title, and a button to close it.</summary>
public sealed class SheetPanel : Panel
{
    public SheetPanel(string title, CloseButtonUI close)
    {
        Padding = (22, 98, 22, 16);
        close.Floats = true;
        close.Anchor = Anchor.TopRight;
        close.Offset = new Vector2(-16, 14);
        Children = [new Ribbon(title), close];
    }
}
