using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>The layers of one scenery, from back to front.</summary>
internal sealed class ParallaxLayers
{
    // The size that all its drawings have.
    private const float Width = 1080;
    private const float Height = 960;
    private const float GroundLine = 800;

    // The height of the sky in a window of the usual shape, compared to the drawing. In a higher window distant layers
    // are enlarged, by Growth times what it has more.
    private const float PlainSky = 1.39f;
    private const float Growth = 1.4f;

    // Layers with this parallax or less, such as peaks, are enlarged as much as the sky, so that their upper edge stays
    // out of sight. Nearer ones are enlarged less, with this exponent.
    private const float MinParallax = 0.1f;
    private const float ParallaxExponent = 2.4f;

    // The LargestBakedScale of distant layers. They are soft, and can be enlarged beyond it.
    private const float FarDetail = 1.7f;

    // The line of the drawing from which layers are enlarged upwards: what stands behind a hill stays behind it.
    private const float Horizon = 640;

    private readonly List<SceneryLayer> layers = [];
    private readonly Place[] places;
    private readonly Sprite? air;
    private readonly SKColor above;

    public ParallaxLayers(Pictures pictures, Drawing drawing, string ramps)
    {
        foreach (var layer in drawing.Root.Elements())
        {
            if (!float.TryParse((string?)layer.Attribute("data-parallax"), CultureInfo.InvariantCulture, out var parallax))
            {
                continue;
            }

            var name = $"layer {layers.Count}";
            if (parallax > 0)
            {
                layers.Add(new SceneryLayer((string?)layer.Attribute("data-layer") ?? name,
                    pictures.Cut(drawing, name, [layer], ramps, joins: true), parallax)
                {
                    EdgeColor = ReadEdgeColor(layer),
                    Current = Drawing.Numbers((string?)layer.Attribute("data-current")) is [var x, var y]
                        ? new Vector2(x / Width, y / Height)
                        : default,
                });
                continue;
            }

            var parts = layer.Elements().ToList();
            above = ReadEdgeColor(layer);
            var sky = pictures.Cut(drawing, "air", [parts[0]], ramps, joins: true);

            // The air is a vertical gradient, so that a strip of it is enough.
            air = new Sprite(sky.Name, SKRect.Create(0, 0, 1, Height), null, sky.Source);
            foreach (var group in parts.Skip(1).GroupBy(part => part.Attribute("data-once") is not null))
            {
                var sprite = pictures.Cut(drawing, group.Key ? "lights" : name, [.. group], ramps, joins: !group.Key);
                layers.Add(new SceneryLayer(sprite.Name, sprite, 0) { IsSingle = group.Key });
            }
        }

        places = new Place[layers.Count];
        foreach (var far in layers.Where(static sheet => sheet.Parallax < 0.5f))
        {
            far.Sprite.LargestBakedScale = FarDetail;
        }
    }

    /// <summary>Its layers, from back to front.</summary>
    public IReadOnlyList<SceneryLayer> Layers => layers;

    /// <summary>All pictures that it consists of.</summary>
    public IEnumerable<Sprite?> Sprites => layers.Select(sheet => sheet.Sprite).Append(air);

    /// <summary>Draws the scenery as a camera sees it, in canvas space.</summary>
    public void Draw(Painter painter, Camera camera, SKRect seen) => Draw(painter,
        new DepthParallaxBackground(camera.Size, camera.X), camera.View.M31 + (camera.X * camera.UnitSize), camera.View.M32,
        camera.Magnification, seen);

    /// <summary>Draws it for any view, in canvas space.</summary>
    /// <param name="painter">The painter.</param>
    /// <param name="view">The parallax of its layers.</param>
    /// <param name="middle">The x coordinate on the canvas of the place at which the view looks.</param>
    /// <param name="ground">The y coordinate on the canvas of the ground.</param>
    /// <param name="magnification">How large it is.</param>
    /// <param name="seen">The part of the canvas that it fills.</param>
    public void Draw(Painter painter, DepthParallaxBackground view, float middle, float ground, float magnification, SKRect seen)
    {
        var rise = 1 + (Math.Max(0, ((ground - seen.Top) / (GroundLine * magnification)) - PlainSky) * Growth);

        // From front to back: what the nearer layers hide across the whole window is left out of those behind them.
        var open = seen;
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            places[i] = FindPlace(layers[i], view, middle, ground, magnification, rise) with { Open = open };
            open = Narrow(painter, layers[i], places[i]);
        }

        var top = Round(ground - ((GroundLine - Horizon + (Horizon * rise)) * magnification));
        painter.PushClip(open);
        painter.Fill(new SKRect(seen.Left, seen.Top, seen.Right, top), above);
        if (air is not null)
        {
            painter.Draw(air, Matrix3x2.CreateScale(seen.Width, magnification * rise) *
                              Matrix3x2.CreateTranslation(seen.Left, top), isLively: true);
        }

        painter.PopClip();
        for (var i = 0; i < layers.Count; i++)
        {
            painter.PushClip(places[i].Open);
            Draw(painter, layers[i], places[i], seen);
            painter.PopClip();
        }
    }

    private static Place FindPlace(SceneryLayer sheet, DepthParallaxBackground view, float middle, float ground, float magnification,
        float rise)
    {
        // Layers are a whole number of pixels wide, so that they have no seams and aren't blurred.
        var growth = 1 + ((rise - 1) * MathF.Pow((1 - Math.Max(sheet.Parallax, MinParallax)) / (1 - MinParallax), ParallaxExponent));
        var width = Round(Width * magnification * view.ScaleOf(sheet.Parallax) * growth);
        var scale = width / Width;
        return new Place(
            scale, width,
            Left: Round(middle - (((Width / 2) + view.ShiftOf(sheet.Parallax) - (sheet.Drift.X * Width)) * scale)),
            Top: ground - ((GroundLine - Horizon) * scale / growth) - ((Horizon - (sheet.Drift.Y * Height)) * scale),
            Bottom: Round(ground + ((Height - GroundLine) * scale)),
            Open: default);
    }

    // Returns what a layer leaves to be seen of those behind it, with a row of pixels more on each side, as its edge
    // may lie within one.
    private static SKRect Narrow(Painter painter, SceneryLayer sheet, in Place place)
    {
        var open = place.Open;
        var (box, opaque) = (sheet.Sprite.Box, sheet.Sprite.OpaqueRows);
        if (painter.Alpha < 1 || sheet.IsSingle || box.Width < Width || opaque.Bottom <= opaque.Top)
        {
            return open;
        }

        var area = AreaOf(sheet.Sprite, place.Left, place);
        var unit = area.Height / box.Height;
        var top = area.Top + ((opaque.Top - box.Top) * unit);
        var bottom = area.Top + ((opaque.Bottom - box.Top) * unit);
        var pixel = 1 / Game.Current.Canvas.Scale;
        var goesOn = sheet.EdgeColor.Alpha == 255;
        if (bottom >= open.Bottom || (goesOn && sheet.Parallax >= 1 && bottom >= place.Bottom - pixel))
        {
            open.Bottom = Math.Clamp(Round(top) + pixel, open.Top, open.Bottom);
        }
        else if (top <= open.Top || (goesOn && sheet.Parallax < 1 && top <= Round(place.Top) + pixel))
        {
            open.Top = Math.Clamp(Round(bottom) - pixel, open.Top, open.Bottom);
        }

        return open;
    }

    private static void Draw(Painter painter, SceneryLayer sheet, in Place place, SKRect seen)
    {
        var left = place.Left;
        if (!sheet.IsSingle)
        {
            left -= MathF.Ceiling((left - seen.Left) / place.Width) * place.Width;
        }

        do
        {
            painter.Draw(sheet.Sprite, AreaOf(sheet.Sprite, left, place));
            left += place.Width;
        }
        while (left < seen.Right && !sheet.IsSingle);

        // Beyond the drawing a roof goes on upwards and the ground downwards, in one colour. This overlaps the drawing
        // and the edge of the window by a pixel, so that no gap shows.
        if (sheet.EdgeColor.Alpha > 0)
        {
            var pixel = 1 / Game.Current.Canvas.Scale;
            painter.Fill(sheet.Parallax < 1
                ? new SKRect(seen.Left, seen.Top, seen.Right, Round(place.Top) + pixel)
                : new SKRect(seen.Left, place.Bottom - pixel, seen.Right, seen.Bottom + pixel), sheet.EdgeColor);
        }
    }

    private static SKRect AreaOf(Sprite sprite, float left, in Place place)
    {
        var box = sprite.Box;
        return SKRect.Create(left + Round(box.Left * place.Scale), Round(place.Top + (box.Top * place.Scale)),
            Round(box.Width * place.Scale), Round(box.Height * place.Scale));
    }

    private static float Round(float place)
    {
        var pixel = Game.Current.Canvas.Scale;
        return MathF.Round(place * pixel) / pixel;
    }

    private static SKColor ReadEdgeColor(XElement layer) =>
        SKColor.TryParse((string?)layer.Attribute("data-beyond") ?? "", out var color) ? color : SKColors.Transparent;

    /// <summary>How a layer lies on the canvas, and what nearer ones leave to be seen of it.</summary>
    private record struct Place(float Scale, float Width, float Left, float Top, float Bottom, SKRect Open);
}
