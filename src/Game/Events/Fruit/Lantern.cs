using SkiaSharp;

namespace EventFruit;

/// <summary>
/// A glowing lantern that hangs from the upper edge of a view and swings. Larger ones swing more slowly.
/// </summary>
public sealed class Lantern : Box
{
    private const float MaxAngle = 5;
    private const float SwingSecondsPerUnit = 0.018f;

    // The picture is 132 wide and 168 high.
    private const float HeightPerWidth = 168f / 132;

    private readonly float width;

    /// <param name="width">The width of the lantern.</param>
    /// <param name="horizontalPosition">The horizontal position, from 0 at the left to 1 at the right.</param>
    public Lantern(float width, float horizontalPosition)
    {
        this.width = width;
        Width = width;
        Height = width * HeightPerWidth;
        Anchor = Anchor.At(horizontalPosition, 0);
        Offset = new Vector2(0, width * HeightPerWidth * 0.46f);
        Pivot = new Vector2(0.5f, 0);
        Rotation = -MaxAngle;
        Children =
        [
            new Picture("ui/glow")
            {
                Size = width * 3.4f,
                Tint = new Tint(new SKColor(0xD0FFB050)),
                Floats = true,
                Anchor = Anchor.Middle,
            },
            new Picture("events/lantern"),
        ];
    }

    protected override void Created() => Animate().RotateTo(MaxAngle, width * SwingSecondsPerUnit).Loop(toAndFro: true);
}
