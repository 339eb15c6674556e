using System.Numerics;
using Engine;
using SkiaSharp;

namespace UI;

/// <summary>A violet night with slowly turning rays, behind what the player has won.</summary>
public sealed class TurningLight : WindowArea
{
    /// <summary>The height on the canvas from which the light comes.</summary>
    public const float Heart = 860;

    private const int Rays = 16;
    private const float Degrees = 8;
    private static readonly SKColor Dark = new(0xF51C1340);
    private static readonly SKColor Bright = new(0xF543258C);

    private readonly SKPaint night = new();
    private float painted;
    private Sprite? ray;
    private Sprite? beam;
    private Sprite? glow;

    /// <summary>The colour of the inner light.</summary>
    public SKColor Light { get; set; } = new(0xFFFFDF8A);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (painted != Extent.Y)
        {
            painted = Extent.Y;
            night.Shader?.Dispose();
            night.Shader = SKShader.CreateLinearGradient(
                SKPoint.Empty, new SKPoint(0, painted), [Dark, Bright, Dark], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        }

        night.Color = SKColors.White.WithAlpha((byte)(painter.Alpha * 255));
        painter.Canvas.DrawRect(Area, night);
        ray ??= Game.Pictures.Get("ui/ray");
        beam ??= Game.Pictures.Get("ui/beam");
        glow ??= Game.Pictures.Get("ui/glow");
        if (ray is null || beam is null || glow is null)
        {
            return;
        }

        var seen = Game.Canvas.Visible;
        var heart = new Vector2((Canvas.Width / 2) - seen.Left, Heart - seen.Top);
        var turn = (float)(Clock.RealTime * Degrees % 360);

        // Long enough for the farthest corner of a window of any shape.
        var stretch = Math.Max(1, Extent.Length() * 0.55f / ray.Box.Height);
        Turn(painter, ray, heart, turn, stretch, default);
        Turn(painter, beam, heart, (360f / Rays / 2) - (turn / 2), 1, new Tint(Light));
        painter.Draw(glow, SKRect.Create(heart.X - 460, heart.Y - 460, 920, 920), new Tint(Light.WithAlpha(200)));
    }

    protected override void Destroyed()
    {
        night.Shader?.Dispose();
        night.Dispose();
    }

    private static void Turn(Painter painter, Sprite ray, Vector2 heart, float turn, float stretch, Tint tint)
    {
        var tip = Matrix3x2.CreateTranslation(-ray.Box.MidX, -ray.Box.Bottom) * Matrix3x2.CreateScale(stretch);
        for (var i = 0; i < Rays; i++)
        {
            var place = tip * Matrix3x2.CreateRotation((turn + (i * 360f / Rays)) * (MathF.PI / 180));
            place.Translation += heart;
            painter.Draw(ray, place, tint);
        }
    }
}
