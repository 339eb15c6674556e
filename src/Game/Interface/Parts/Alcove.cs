using SkiaSharp;

namespace UI;

/// <summary>A sunken place in a window where a figure stands in soft light.</summary>
public sealed class Alcove : Box
{
    /// <summary>The post owl, who also tells what there is to know.</summary>
    public const string Owl = "pets/pet_2";

    private static readonly SKColor Glow = new(0xB07237BC);

    /// <param name="light">How far the light reaches.</param>
    public Alcove(float light)
    {
        Corner = 30;
        Clips = true;
        Fill = Palette.Well;
        Children =
        [
            new Picture("ui/glow")
            {
                Size = light,
                Floats = true,
                Anchor = Anchor.Middle,
                Tint = new Tint(Glow),
            },
        ];
    }
}
