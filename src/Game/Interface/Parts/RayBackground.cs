using SkiaSharp;

namespace UI;

/// <summary>A dark background with turning rays in the colour of an area of the game, for views of rewards.</summary>
public sealed class RayBackground : Box
{
    private readonly Rays beams = new("ui/beam") { Anchor = RayCenter };
    private readonly Picture glow = new("ui/glow") { Size = 920, Anchor = RayCenter };

    public RayBackground(string hue = Hues.Home)
    {
        Children =
        [
            new DarkGradient(hue),
            new Rays("ui/ray", Hues.GetPaletteSwap(hue)) { Anchor = RayCenter, Length = 1.3f, FillsWindow = true },
            beams,
            glow,
        ];
        LightColor = Palette.RewardGlow;
    }

    /// <summary>The colour of the light in the middle.</summary>
    public SKColor LightColor
    {
        set
        {
            beams.Tint = new Tint(value);
            glow.Tint = new Tint(value.WithAlpha(200));
        }
    }

    private static Anchor RayCenter => Anchor.At(0.5f, 860 / Canvas.Height);
}
