using SkiaSharp;

namespace UI;

/// <summary>A picture in front of a soft light.</summary>
public sealed class GlowingIcon : Box
{
    public GlowingIcon(string key, SKColor light, float size)
    {
        Size = size;
        Anchor = Anchor.Middle;
        Children =
        [
            new Picture("ui/glow") { Tint = new Tint(light), Size = size * 2, Floats = true, Anchor = Anchor.Middle },
            new Picture(key) { Anchor = Anchor.Fill },
        ];
    }
}
