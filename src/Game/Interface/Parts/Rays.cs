namespace UI;

/// <summary>Rays that turn slowly around the middle of the node. They reach beyond it.</summary>
/// <param name="picture">The key of a picture of one ray, with its tip at the bottom.</param>
/// <param name="ramps">Replaces colour ramps in that picture: "sky>leaf" replaces sky by leaf.</param>
public sealed class Rays(string picture, string ramps = "") : Node
{
    private const int RayCount = 16;
    private const float DegreesPerSecond = 8;

    // The share of the picture's lower edge that is transparent on each side of the tip. See Sprite.Taper.
    private const float Taper = 0.4f;

    // Rays are longer, by this factor, than the distance to the farthest corner of the window, so that their ends are
    // never visible.
    private const float LengthMargin = 1.01f;

    private Sprite? ray;

    public Tint Tint { get; set; }

    /// <summary>The length of the rays, relative to the height of the picture.</summary>
    public float Length { get; set; } = 1;

    /// <summary>Whether the rays are long enough to end outside of the window, however wide that is.</summary>
    public bool FillsWindow { get; init; }

    protected override void Paint(Painter painter)
    {
        ray ??= Game.Pictures.Get(picture, ramps);
        if (ray is null)
        {
            return;
        }

        ray.Taper = Taper;
        var turnDegrees = (float)(Clock.RealTime * DegreesPerSecond % 360);
        var tipTransform = Matrix3x2.CreateTranslation(-ray.Box.MidX, -ray.Box.Bottom) * Matrix3x2.CreateScale(FindLength(ray));
        for (var i = 0; i < RayCount; i++)
        {
            var transform = tipTransform * Matrix3x2.CreateRotation((turnDegrees + (i * 360f / RayCount)) * (MathF.PI / 180));
            transform.Translation += Extent / 2;
            painter.Draw(ray, transform, Tint);
        }
    }

    private float FindLength(Sprite sprite)
    {
        if (!FillsWindow)
        {
            return Length;
        }

        var (center, visible) = (ToCanvas(Extent / 2), Game.Canvas.VisibleArea);
        var cornerOffset = new Vector2(
            Math.Max(center.X - visible.Left, visible.Right - center.X), Math.Max(center.Y - visible.Top, visible.Bottom - center.Y));
        return Math.Max(Length, cornerOffset.Length() * LengthMargin / sprite.Box.Height);
    }
}
