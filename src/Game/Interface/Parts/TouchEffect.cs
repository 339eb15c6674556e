/*
 * Show places the node, activates it and sets its age back to zero. Update then adds real time
 * until Duration is reached and deactivates the node, and Paint derives each size and opacity from
 * the age. A further Show therefore restarts a ring that is still growing.
 */
using SkiaSharp;

namespace UI;

/// <summary>A ring with sparks that grows where the player clicked. It is reused once it is inactive.</summary>
public sealed class TouchEffect : Node, IUpdate
{
    private const float Duration = 0.35f;
    private const int SparkCount = 5;

    private Sprite? ring;
    private Sprite? spark;
    private float age;

    public TouchEffect() => Anchor = Anchor.TopLeft;

    public void Show(Vector2 position)
    {
        Position = position;
        Active = true;
        age = 0;
    }

    public void Update()
    {
        age += Clock.RealDelta;
        Active = age < Duration;
    }

    protected override void Paint(Painter painter)
    {
        ring ??= Game.Pictures.Get("ui/ripple");
        spark ??= Game.Pictures.Get("particles/spark");
        if (ring is null || spark is null)
        {
            return;
        }

        // The last Update can push the age past Duration, so the share stops at 1. At 0.175 s it
        // is 0.5, which gives a ring opacity of 127 and sparks 17 wide.
        var share = Math.Min(age / Duration, 1);
        var progress = Ease.Out.At(share);
        Draw(painter, ring, Vector2.Zero, 24 + (96 * progress), new Tint(SKColors.White.WithAlpha((byte)(255 * (1 - share)))));
        for (var i = 0; i < SparkCount; i++)
        {
            // The quarter step turns the five sparks to 18, 90, 162, 234 and 306 degrees.
            var (sin, cos) = MathF.SinCos((i + 0.25f) * MathF.Tau / SparkCount);
            Draw(painter, spark, new Vector2(cos, sin) * (20 + (66 * progress)), 34 * (1 - share), default);
        }
    }

    private static void Draw(Painter painter, Sprite sprite, Vector2 center, float size, Tint tint) =>
        painter.Draw(sprite, SKRect.Create(center.X - (size / 2), center.Y - (size / 2), size, size), tint);
}
