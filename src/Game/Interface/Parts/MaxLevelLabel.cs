namespace UI;

/// <summary>Takes the place of an upgrade button once the highest level is reached.</summary>
public sealed class MaxLevelLabel : Row
{
    public MaxLevelLabel()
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
