namespace UI;

/// <summary>Stands where the button was that raised something, once there is nothing left to raise.</summary>
public sealed class MaxMark : Row
{
    public MaxMark()
    {
        Height = 96;
        Background = "ui/well";
        Gap = 14;
        Align = Anchor.Middle;
        Children =
        [
            new Picture("icon_menu/star") { Size = 48 },
            new Label(Text(LocalizeConstant.MAX), TextStyle.Heading with { Color = Palette.Gold }),
        ];
    }
}
