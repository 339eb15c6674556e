namespace UI;

/// <summary>A medal with a picture, behind and above the ribbon of a modal.</summary>
public sealed class TitleMedal : Box
{
    public TitleMedal(string picture)
    {
        Width = 270;
        Height = 153;
        Background = "ui/crest";
        Floats = true;
        Anchor = Anchor.Top;
        Offset = new Vector2(0, -156);
        Order = -1;
        Children = [new Picture(picture) { Size = 92, Anchor = Anchor.Top, Margin = (0, 27, 0, 0) }];
    }
}
