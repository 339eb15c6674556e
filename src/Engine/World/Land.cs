using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>The layers of one scenery, from back to front.</summary>
internal sealed class Land
{
    // The size that all its drawings have.
    private const float Width = 1080;
    private const float Height = 960;
    private const float GroundLine = 800;

    // The sky of a window of the usual shape, compared to that of the drawing. In a higher one all grows that is far away.
    private const float PlainSky = 1.39f;
    private const float Growth = 1.4f;

    // What passes as slowly as peaks, or slower, grows as the sky does. Its upper edge must not come into sight.
    private const float Remote = 0.1f;
    private const float Remoteness = 2.4f;

    // What is far away is soft, and needs no finer pixels, however far it grows.
    private const float FarDetail = 1.7f;

    // From here upward: what stands behind a hill goes on standing behind it.
    private const float Horizon = 640;

    private readonly List<SceneryLayer> sheets = [];
    private readonly Sprite? air;
    private readonly SKColor above;

    public Land(Pictures pictures, Drawing drawing, string ramps)
    {
        foreach (var layer in drawing.Root.Elements())
        {
            if (!float.TryParse((string?)layer.Attribute("data-parallax"), CultureInfo.InvariantCulture, out var parallax))
            {
                continue;
            }

            var name = $"layer {sheets.Count}";
            if (parallax > 0)
            {
                sheets.Add(new SceneryLayer((string?)layer.Attribute("data-layer") ?? name,
                    pictures.Cut(drawing, name, [layer], ramps, joins: true), parallax)
                {
                    Beyond = Beyond(layer),
                    Current = Drawing.Numbers((string?)layer.Attribute("data-current")) is [var x, var y]
                        ? new Vector2(x / Width, y / Height)
                        : default,
                });
                continue;
            }

            var parts = layer.Elements().ToList();
            above = Beyond(layer);
            var sky = pictures.Cut(drawing, "air", [parts[0]], ramps, joins: true);

            // It only changes from top to bottom, so that a strip of it is enough.
            air = new Sprite(sky.Name, SKRect.Create(0, 0, 1, Height), null, sky.Source);
            foreach (var group in parts.Skip(1).GroupBy(part => part.Attribute("data-once") is not null))
            {
                var sprite = pictures.Cut(drawing, group.Key ? "lights" : name, [.. group], ramps, joins: !group.Key);
                sheets.Add(new SceneryLayer(sprite.Name, sprite, 0) { IsSingle = group.Key });
            }
        }

        foreach (var far in sheets.Where(static sheet => sheet.Parallax < 0.5f))
        {
            far.Sprite.MostDetail = FarDetail;
        }
    }

    /// <summary>Its layers, from back to front.</summary>
    public IReadOnlyList<SceneryLayer> Layers => sheets;

    /// <summary>All pictures that it consists of.</summary>
    public IEnumerable<Sprite?> Sprites => sheets.Select(sheet => sheet.Sprite).Append(air);

    /// <summary>Draws it as a camera sees it. The painter stands on the canvas.</summary>
    public void Draw(Painter painter, Camera camera, SKRect seen) => Draw(painter,
        new DepthParallaxBackground(camera.Size, camera.X), camera.View.M31 + (camera.X * camera.UnitSize), camera.View.M32,
        camera.Magnification, seen);

    /// <summary>Draws it in any frame.</summary>
    /// <param name="painter">It stands on the canvas.</param>
    /// <param name="view">How its layers lie.</param>
    /// <param name="middle">The line of the canvas at which the view looks.</param>
    /// <param name="ground">The line on which the ground lies.</param>
    /// <param name="magnification">How large it is.</param>
    /// <param name="seen">The part of the canvas that it fills.</param>
    public void Draw(Painter painter, DepthParallaxBackground view, float middle, float ground, float magnification, SKRect seen)
    {
        var rise = 1 + (Math.Max(0, ((ground - seen.Top) / (GroundLine * magnification)) - PlainSky) * Growth);
        var top = Round(ground - ((GroundLine - Horizon + (Horizon * rise)) * magnification));
        painter.Fill(new SKRect(seen.Left, seen.Top, seen.Right, top), above);
        if (air is not null)
        {
            painter.Draw(air, Matrix3x2.CreateScale(seen.Width, magnification * rise) *
                              Matrix3x2.CreateTranslation(seen.Left, top), isLively: true);
        }

        foreach (var sheet in sheets)
        {
            // A whole number of pixels wide: neither do seams show nor are the pictures blurred.
            var growth = 1 + ((rise - 1) * MathF.Pow((1 - Math.Max(sheet.Parallax, Remote)) / (1 - Remote), Remoteness));
            var width = Round(Width * magnification * view.ScaleOf(sheet.Parallax) * growth);
            var scale = width / Width;
            var left = Round(middle - (((Width / 2) + view.ShiftOf(sheet.Parallax) - (sheet.Drift.X * Width)) * scale));
            var high = ground - ((GroundLine - Horizon) * scale / growth) - ((Horizon - (sheet.Drift.Y * Height)) * scale);
            if (!sheet.IsSingle)
            {
                left -= MathF.Ceiling((left - seen.Left) / width) * width;
            }

            do
            {
                Draw(painter, sheet.Sprite, left, high, scale);
                left += width;
            }
            while (left < seen.Right && !sheet.IsSingle);

            // A roof goes on upward, and the ground downward, both from the last pixel of the drawing.
            if (sheet.Beyond.Alpha > 0)
            {
                var pixel = 1 / Game.Current.Canvas.Scale;
                painter.Fill(sheet.Parallax < 1
                    ? new SKRect(seen.Left, seen.Top, seen.Right, Round(high) + pixel)
                    : new SKRect(seen.Left, Round(ground + ((Height - GroundLine) * scale)) - pixel, seen.Right, seen.Bottom),
                    sheet.Beyond);
            }
        }
    }

    private static void Draw(Painter painter, Sprite sprite, float left, float top, float scale)
    {
        var box = sprite.Box;
        painter.Draw(sprite, SKRect.Create(left + Round(box.Left * scale), Round(top + (box.Top * scale)),
            Round(box.Width * scale), Round(box.Height * scale)));
    }

    private static float Round(float place)
    {
        var pixel = Game.Current.Canvas.Scale;
        return MathF.Round(place * pixel) / pixel;
    }

    private static SKColor Beyond(XElement layer) =>
        SKColor.TryParse((string?)layer.Attribute("data-beyond") ?? "", out var color) ? color : SKColors.Transparent;
}
