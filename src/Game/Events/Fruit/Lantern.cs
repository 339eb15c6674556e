using SkiaSharp;

namespace EventFruit;

/// <summary>A lantern that hangs from the upper edge, glows, and swings in the wind, the larger the slower.</summary>
public sealed class Lantern : Box
{
    private const float Tilt = 5;
    private const float SecondsOfSize = 0.018f;

    // The picture is 132 wide and 168 high.
    private const float Shape = 168f / 132;

    private readonly float size;

    /// <param name="size">Its width.</param>
    /// <param name="across">Where it hangs, from 0 at the left to 1 at the right.</param>
    public Lantern(float size, float across)
    {
        this.size = size;
        Width = size;
        Height = size * Shape;
        Anchor = Anchor.At(across, 0);
        Offset = new Vector2(0, size * Shape * 0.46f);
        Pivot = new Vector2(0.5f, 0);
        Rotation = -Tilt;
        Children =
        [
            new Picture("ui/glow")
            {
                Size = size * 3.4f,
                Tint = new Tint(new SKColor(0xD0FFB050)),
                Floats = true,
                Anchor = Anchor.Middle,
            },
            new Picture("events/lantern"),
        ];
    }

    protected override void Created() => Animate().TurnTo(Tilt, size * SecondsOfSize).Loop(toAndFro: true);
}
