namespace EventLetter;

/// <summary>A letter of the word, and how many of it the player has.</summary>
public sealed class LetterUI : Column
{
    private const float IconSize = 150;
    private static readonly TextStyle OwnedStyle = TextStyle.Heading;
    private static readonly TextStyle MissingStyle = OwnedStyle with { Color = Palette.Warning };

    private readonly Picture icon;
    private readonly NumberLabel quantityTxt = new(OwnedStyle) { Align = TextAlign.Center };

    public LetterUI(int id)
    {
        Id = id;
        Background = "ui/row";
        Padding = (14, 14, 14, 10);
        Gap = 6;
        Children =
        [
            new Box
            {
                Height = 176,
                Background = "ui/well",
                Children = [icon = new Picture(LoadSpriteService.LoadEvenLetter(id)) { Size = IconSize, Anchor = Anchor.Middle }],
            },
            quantityTxt,
        ];
    }

    public int Id { get; }

    public void SetData(int quantity)
    {
        quantityTxt.Set($"x{quantity}");
        quantityTxt.Style = quantity > 0 ? OwnedStyle : MissingStyle;
        icon.Alpha = quantity > 0 ? 1 : 0.25f;
    }
}
