using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>The layers of one scenery, from back to front.</summary>
/// <remarks>
/// To draw them, the position of each layer is computed from front to back, together with the part of the canvas that
/// the layers in front of it leave visible. Then they are drawn from back to front, each clipped to that part.
/// </remarks>
internal sealed class ParallaxLayers
{
    // The size of all drawings of sceneries, and the line on which the fighters stand.
    private const float Width = 1080;
    private const float Height = 960;
    private const float GroundLine = 800;

    // The height of the sky in a window of the designed shape, as a factor of that in the drawing. In a higher window,
    // distant layers are enlarged by the additional height times SkyGrowthFactor.
    private const float DesignedSkyFactor = 1.39f;
    private const float SkyGrowthFactor = 1.4f;

    // Layers with this parallax or less, such as peaks, are enlarged as much as the sky, so that their upper edge stays
    // out of sight. Nearer ones are enlarged less, with this exponent.
    private const float MinParallax = 0.1f;
    private const float ParallaxExponent = 2.4f;

    // The LargestBakedScale of distant layers. They are soft, and can be enlarged beyond it.
    private const float MaxDistantBakedScale = 1.7f;

    // The line of the drawing from which layers are enlarged upwards, so that things behind a hill stay behind it.
    private const float Horizon = 640;

    private readonly List<SceneryLayer> layers = [];
    private readonly Placement[] placements;
    private readonly Sprite? sky;
    private readonly SKColor colorAboveSky;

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
                    pictures.GetPart(drawing, name, [layer], ramps, isTile: true), parallax)
                {
                    EdgeColor = ReadEdgeColor(layer),
                    DriftSpeed = Drawing.ParseNumbers((string?)layer.Attribute("data-current")) is [var x, var y]
                        ? new Vector2(x / Width, y / Height)
                        : default,
                });
                continue;
            }

            var parts = layer.Elements().ToList();
            colorAboveSky = ReadEdgeColor(layer);
            var skyGradient = pictures.GetPart(drawing, "air", [parts[0]], ramps, isTile: true);

            // The first shape of the sky is a vertical gradient, so that a strip of it is enough.
            sky = new Sprite(skyGradient.Name, SKRect.Create(0, 0, 1, Height), null, skyGradient.Source);
            foreach (var group in parts.Skip(1).GroupBy(part => part.Attribute("data-once") is not null))
            {
                var sprite = pictures.GetPart(drawing, group.Key ? "lights" : name, [.. group], ramps, isTile: !group.Key);
                layers.Add(new SceneryLayer(sprite.Name, sprite, 0) { IsDrawnOnce = group.Key });
            }
        }

        placements = new Placement[layers.Count];
        foreach (var distantLayer in layers.Where(static layer => layer.Parallax < 0.5f))
        {
            distantLayer.Sprite.LargestBakedScale = MaxDistantBakedScale;
        }
    }

    /// <summary>The layers, from back to front.</summary>
    public IReadOnlyList<SceneryLayer> Layers => layers;

    /// <summary>All pictures of the scenery.</summary>
    public IEnumerable<Sprite?> Sprites => layers.Select(layer => layer.Sprite).Append(sky);

    /// <summary>Draws the scenery as a camera sees it, in canvas space.</summary>
    public void Draw(Painter painter, Camera camera, SKRect canvasArea) => Draw(painter,
        new DepthParallaxBackground(camera.Size, camera.X), camera.View.M31 + (camera.X * camera.UnitSize), camera.View.M32,
        camera.Magnification, canvasArea);

    /// <summary>Draws the scenery for any view, in canvas space.</summary>
    /// <param name="painter">The painter.</param>
    /// <param name="view">The parallax of the layers.</param>
    /// <param name="middleX">The x on the canvas of the position at which the view looks.</param>
    /// <param name="groundY">The y on the canvas of the ground.</param>
    /// <param name="magnification">The <see cref="Camera.Magnification"/>.</param>
    /// <param name="canvasArea">The part of the canvas that the scenery fills.</param>
    public void Draw(Painter painter, DepthParallaxBackground view, float middleX, float groundY, float magnification, SKRect canvasArea)
    {
        var skyFactor = (groundY - canvasArea.Top) / (GroundLine * magnification);
        var skyGrowth = 1 + (Math.Max(0, skyFactor - DesignedSkyFactor) * SkyGrowthFactor);

        // From front to back: rows that a layer hides across the whole window are not drawn for those behind it.
        var visibleArea = canvasArea;
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            placements[i] = FindPlacement(layers[i], view, middleX, groundY, magnification, skyGrowth) with { Visible = visibleArea };
            visibleArea = FindVisibleBehind(painter, layers[i], placements[i]);
        }

        var skyTop = RoundToPixels(groundY - ((GroundLine - Horizon + (Horizon * skyGrowth)) * magnification));
        painter.PushClip(visibleArea);
        painter.Fill(new SKRect(canvasArea.Left, canvasArea.Top, canvasArea.Right, skyTop), colorAboveSky);
        if (sky is not null)
        {
            painter.Draw(sky, Matrix3x2.CreateScale(canvasArea.Width, magnification * skyGrowth) *
                              Matrix3x2.CreateTranslation(canvasArea.Left, skyTop), isAnimated: true);
        }

        painter.PopClip();
        for (var i = 0; i < layers.Count; i++)
        {
            painter.PushClip(placements[i].Visible);
            Draw(painter, layers[i], placements[i], canvasArea);
            painter.PopClip();
        }
    }

    private static Placement FindPlacement(SceneryLayer layer, DepthParallaxBackground view, float middleX, float groundY,
        float magnification, float skyGrowth)
    {
        // Layers are a whole number of pixels wide, so that they have no seams and aren't blurred.
        var relativeDistance = (1 - Math.Max(layer.Parallax, MinParallax)) / (1 - MinParallax);
        var layerGrowth = 1 + ((skyGrowth - 1) * MathF.Pow(relativeDistance, ParallaxExponent));
        var width = RoundToPixels(Width * magnification * view.GetScale(layer.Parallax) * layerGrowth);
        var scale = width / Width;
        return new Placement(
            scale, width,
            Left: RoundToPixels(middleX - (((Width / 2) + view.GetShift(layer.Parallax) - (layer.Drift.X * Width)) * scale)),
            Top: groundY - ((GroundLine - Horizon) * scale / layerGrowth) - ((Horizon - (layer.Drift.Y * Height)) * scale),
            Bottom: RoundToPixels(groundY + ((Height - GroundLine) * scale)),
            Visible: default);
    }

    // Returns the part of the canvas on which the layers behind this one are visible. It is larger by a row of pixels,
    // as the edge of a layer may lie within one.
    private static SKRect FindVisibleBehind(Painter painter, SceneryLayer layer, in Placement placement)
    {
        var visibleArea = placement.Visible;
        var (box, opaqueRows) = (layer.Sprite.Box, layer.Sprite.OpaqueRows);
        if (painter.Alpha < 1 || layer.IsDrawnOnce || box.Width < Width || opaqueRows.Bottom <= opaqueRows.Top)
        {
            return visibleArea;
        }

        var area = AreaOf(layer.Sprite, placement.Left, placement);
        var canvasUnitsPerUnit = area.Height / box.Height;
        var top = area.Top + ((opaqueRows.Top - box.Top) * canvasUnitsPerUnit);
        var bottom = area.Top + ((opaqueRows.Bottom - box.Top) * canvasUnitsPerUnit);
        var pixelSize = 1 / Game.Current.Canvas.Scale;
        var continuesBeyond = layer.EdgeColor.Alpha == 255;
        if (bottom >= visibleArea.Bottom || (continuesBeyond && layer.Parallax >= 1 && bottom >= placement.Bottom - pixelSize))
        {
            visibleArea.Bottom = Math.Clamp(RoundToPixels(top) + pixelSize, visibleArea.Top, visibleArea.Bottom);
        }
        else if (top <= visibleArea.Top || (continuesBeyond && layer.Parallax < 1 && top <= RoundToPixels(placement.Top) + pixelSize))
        {
            visibleArea.Top = Math.Clamp(RoundToPixels(bottom) - pixelSize, visibleArea.Top, visibleArea.Bottom);
        }

        return visibleArea;
    }

    private static void Draw(Painter painter, SceneryLayer layer, in Placement placement, SKRect canvasArea)
    {
        var left = placement.Left;
        if (!layer.IsDrawnOnce)
        {
            left -= MathF.Ceiling((left - canvasArea.Left) / placement.Width) * placement.Width;
        }

        do
        {
            painter.Draw(layer.Sprite, AreaOf(layer.Sprite, left, placement));
            left += placement.Width;
        }
        while (left < canvasArea.Right && !layer.IsDrawnOnce);

        // Beyond the drawing, one colour continues a roof upwards and the ground downwards. It overlaps the drawing and
        // the edge of the window by a pixel, so that there is no gap.
        if (layer.EdgeColor.Alpha > 0)
        {
            var pixelSize = 1 / Game.Current.Canvas.Scale;
            painter.Fill(layer.Parallax < 1
                ? new SKRect(canvasArea.Left, canvasArea.Top, canvasArea.Right, RoundToPixels(placement.Top) + pixelSize)
                : new SKRect(canvasArea.Left, placement.Bottom - pixelSize, canvasArea.Right, canvasArea.Bottom + pixelSize),
                layer.EdgeColor);
        }
    }

    private static SKRect AreaOf(Sprite sprite, float left, in Placement placement)
    {
        var box = sprite.Box;
        return SKRect.Create(left + RoundToPixels(box.Left * placement.Scale), RoundToPixels(placement.Top + (box.Top * placement.Scale)),
            RoundToPixels(box.Width * placement.Scale), RoundToPixels(box.Height * placement.Scale));
    }

    /// <summary>Rounds a coordinate to whole pixels.</summary>
    private static float RoundToPixels(float coordinate)
    {
        var scale = Game.Current.Canvas.Scale;
        return MathF.Round(coordinate * scale) / scale;
    }

    private static SKColor ReadEdgeColor(XElement layer) =>
        SKColor.TryParse((string?)layer.Attribute("data-beyond") ?? "", out var color) ? color : SKColors.Transparent;

    /// <summary>The position of a layer on the canvas, and the part on which nearer layers leave it visible.</summary>
    private record struct Placement(float Scale, float Width, float Left, float Top, float Bottom, SKRect Visible);
}
