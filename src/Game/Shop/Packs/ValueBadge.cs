namespace Shop;

/// <summary>A red star with the value of a pack, as a multiple of the gems that the same money buys.</summary>
public sealed class ValueBadge : Box
{
    private readonly Label valueTxt;

    public ValueBadge(float size = 128)
    {
        Size = size;
        Background = "ui/badge_value";
        valueTxt = new Label(TextStyle.Title with { Size = MathF.Round(size * 0.31f), Outline = 0.15f });
        Add(new Column
        {
            Anchor = Anchor.Middle,
            Align = Anchor.Middle,
            Gap = MathF.Round(size * -0.07f),
            Rotation = -8,
            Children =
            [
                valueTxt,
                new Label(Text(LocalizeConstant.VALUE), TextStyle.Title with { Size = MathF.Round(size * 0.2f), Outline = 0.18f }),
            ],
        });
    }

    /// <summary>Shows a value, or nothing for 0.</summary>
    public void SetData(float value)
    {
        Active = value > 0;
        valueTxt.Text = $"x{value:0.#}";
    }
}
