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

    private readonly List<Sheet> sheets = [];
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
                sheets.Add(new Sheet(pictures.Cut(drawing, name, [layer], ramps, joins: true), parallax, Beyond(layer)));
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
                sheets.Add(new Sheet(sprite, 0, default, group.Key));
            }
        }
    }

    /// <summary>All pictures that it consists of.</summary>
    public IEnumerable<Sprite?> Sprites => sheets.Select(sheet => sheet.Sprite).Append(air);

    /// <summary>Draws it as a camera sees it. The painter stands on the canvas.</summary>
    public void Draw(Painter painter, Camera camera, SKRect seen)
    {
        var ground = camera.View.M32;
        var top = Round(ground - (GroundLine * camera.Magnification));
        painter.Fill(new SKRect(seen.Left, seen.Top, seen.Right, top), above);
        if (air is not null)
        {
            painter.Draw(air, Matrix3x2.CreateScale(seen.Width, camera.Magnification) *
                              Matrix3x2.CreateTranslation(seen.Left, top), isLively: true);
        }

        // Near sheets grow and shrink with the view, the sky not at all.
        var zoom = Camera.PlainSize / camera.Size;
        var middle = camera.View.M31 + (camera.X * camera.UnitSize);
        foreach (var sheet in sheets)
        {
            // A whole number of pixels wide: neither do seams show nor are the pictures blurred.
            var width = Round(Width * camera.Magnification * (1 + ((zoom - 1) * sheet.Parallax)));
            var scale = width / Width;
            var left = Round(middle - (((Width / 2) + (camera.X * Camera.PlainUnit * sheet.Parallax)) * scale));
            if (!sheet.IsSingle)
            {
                left -= MathF.Ceiling((left - seen.Left) / width) * width;
            }

            do
            {
                Draw(painter, sheet.Sprite, left, ground - (GroundLine * scale), scale);
                left += width;
            }
            while (left < seen.Right && !sheet.IsSingle);

            // A roof goes on upward, and the ground downward, both from the last pixel of the drawing.
            if (sheet.Beyond.Alpha > 0)
            {
                var pixel = 1 / Game.Current.Canvas.Scale;
                painter.Fill(sheet.Parallax < 1
                    ? new SKRect(seen.Left, seen.Top, seen.Right, Round(ground - (GroundLine * scale)) + pixel)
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

    /// <param name="Sprite">What is on it.</param>
    /// <param name="Parallax">How fast it passes: 1 as the ground, 0 not at all.</param>
    /// <param name="Beyond">What it goes on with above or below the drawing, if it does.</param>
    /// <param name="IsSingle">Whether it is there only once; others repeat to both sides.</param>
    private readonly record struct Sheet(Sprite Sprite, float Parallax, SKColor Beyond, bool IsSingle = false);
}
