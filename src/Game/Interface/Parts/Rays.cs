namespace UI;

/// <summary>Rays that turn slowly around its middle, however small it is itself.</summary>
/// <param name="picture">One ray, its tip below.</param>
/// <param name="ramps">Colour ramps to swap in it.</param>
public sealed class Rays(string picture, string ramps = "") : Node
{
    private const int Count = 16;
    private const float DegreesPerSecond = 8;

    // They are pointed; a little is left for their soft edges.
    private const float Taper = 0.4f;

    // Their ends are straight: the middle of one is a little nearer than its corners.
    private const float Slant = 1.01f;

    private Sprite? ray;

    public Tint Tint { get; set; }

    /// <summary>How long they are, compared to the picture.</summary>
    public float Stretch { get; set; } = 1;

    /// <summary>Whether they are at least so long that none ends in sight, however wide the window is.</summary>
    public bool FillsWindow { get; init; }

    protected override void Paint(Painter painter)
    {
        ray ??= Game.Pictures.Get(picture, ramps);
        if (ray is null)
        {
            return;
        }

        ray.Taper = Taper;
        var turn = (float)(Clock.RealTime * DegreesPerSecond % 360);
        var tip = Matrix3x2.CreateTranslation(-ray.Box.MidX, -ray.Box.Bottom) * Matrix3x2.CreateScale(FindLength(ray));
        for (var i = 0; i < Count; i++)
        {
            var place = tip * Matrix3x2.CreateRotation((turn + (i * 360f / Count)) * (MathF.PI / 180));
            place.Translation += Extent / 2;
            painter.Draw(ray, place, Tint);
        }
    }

    private float FindLength(Sprite one)
    {
        if (!FillsWindow)
        {
            return Stretch;
        }

        var (heart, seen) = (ToCanvas(Extent / 2), Game.Canvas.Visible);
        var corner = new Vector2(
            Math.Max(heart.X - seen.Left, seen.Right - heart.X), Math.Max(heart.Y - seen.Top, seen.Bottom - heart.Y));
        return Math.Max(Stretch, corner.Length() * Slant / one.Box.Height);
    }
}
