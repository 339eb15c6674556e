using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a <see cref="Drawing"/>, or some elements of it, onto a canvas.</summary>
/// <remarks>
/// Supports groups, shapes, gradients and clips, and logs anything else once. content/art/README.md describes what is
/// supported, and the attributes with which groups are shaded.
/// </remarks>
internal sealed partial class DrawingPen
{
    private readonly Drawing drawing;
    private readonly SKCanvas canvas;
    private readonly Dictionary<SKColor, SKColor> colorReplacements;
    private readonly HashSet<XElement>? chosenElements;
    private readonly HashSet<XElement> ancestorsOfChosen = [];
    private readonly Action<SKRect>? shapeDrawn;

    /// <param name="drawing">The drawing.</param>
    /// <param name="canvas">The canvas, in the drawing's units.</param>
    /// <param name="colorReplacements">Colours to replace, with their replacements.</param>
    /// <param name="chosen">The elements to draw, with the transforms of their ancestors, or null for all.</param>
    /// <param name="shapeDrawn">Called with the bounds of each shape on the canvas.</param>
    public DrawingPen(Drawing drawing, SKCanvas canvas, Dictionary<SKColor, SKColor> colorReplacements,
        IReadOnlyList<XElement>? chosen = null, Action<SKRect>? shapeDrawn = null)
    {
        this.drawing = drawing;
        this.canvas = canvas;
        this.colorReplacements = colorReplacements;
        this.shapeDrawn = shapeDrawn;
        if (chosen is not null)
        {
            chosenElements = [.. chosen];
            ancestorsOfChosen = [.. chosen.SelectMany(element => element.Ancestors())];
        }
    }

    /// <summary>Draws the drawing, or its chosen elements.</summary>
    /// <param name="mirrored">Whether the result will be shown mirrored. It is then lit from the right.</param>
    public void Draw(bool mirrored) => Draw(drawing.Root, new Style(), mirrored ? -1 : 1, chosenElements is null);

    /// <summary>Returns the bounds of all shapes, or of those in the chosen elements, in the drawing's units.</summary>
    public static SKRect Measure(Drawing drawing, IReadOnlyList<XElement>? chosen = null)
    {
        // The origin is moved to the middle of the canvas, as shapes at negative coordinates would be cut off.
        const int origin = 8192;
        var bounds = SKRect.Empty;
        using var canvas = new SKNoDrawCanvas(2 * origin, 2 * origin);
        canvas.Translate(origin, origin);
        new DrawingPen(drawing, canvas, [], chosen, Add).Draw(false);
        bounds.Offset(-origin, -origin);
        return bounds;

        void Add(SKRect shape) => bounds = bounds.IsEmpty ? shape : SKRect.Union(bounds, shape);
    }

    /// <summary>Returns the value of an attribute or a style property, or null.</summary>
    private static string? GetValue(XElement element, string name)
    {
        // A property in the style attribute overrides the attribute of its own name.
        if ((string?)element.Attribute("style") is { } style)
        {
            foreach (var part in style.Split(';'))
            {
                var colon = part.IndexOf(':');
                if (colon > 0 && part.AsSpan(0, colon).Trim().SequenceEqual(name))
                {
                    return part[(colon + 1)..].Trim();
                }
            }
        }

        return (string?)element.Attribute(name);
    }

    private float GetNumber(XElement element, string name, float defaultValue = 0)
    {
        if (GetValue(element, name) is not { } text)
        {
            return defaultValue;
        }

        var isPercentage = text.EndsWith('%');
        if (!Drawing.TryParseNumber(text.AsSpan().TrimEnd('%'), out var number))
        {
            WarnUnknown($"{name}=\"{text}\"");
            return defaultValue;
        }

        return isPercentage ? number / 100 : number;
    }

    /// <summary>Returns the matrix of a transform attribute.</summary>
    internal static SKMatrix ParseTransform(string? text)
    {
        var matrix = SKMatrix.Identity;
        foreach (var step in (text ?? "").Split(')', StringSplitOptions.RemoveEmptyEntries))
        {
            var bracketIndex = step.IndexOf('(');
            var arguments = Drawing.ParseNumbers(bracketIndex < 0 ? null : step[(bracketIndex + 1)..]);
            SKMatrix? stepMatrix = (bracketIndex < 0 ? "" : step[..bracketIndex].Trim(' ', ','), arguments.Length) switch
            {
                ("translate", 1) => SKMatrix.CreateTranslation(arguments[0], 0),
                ("translate", 2) => SKMatrix.CreateTranslation(arguments[0], arguments[1]),
                ("scale", 1) => SKMatrix.CreateScale(arguments[0], arguments[0]),
                ("scale", 2) => SKMatrix.CreateScale(arguments[0], arguments[1]),
                ("rotate", 1) => SKMatrix.CreateRotationDegrees(arguments[0]),
                ("rotate", 3) => SKMatrix.CreateRotationDegrees(arguments[0], arguments[1], arguments[2]),
                ("skewX", 1) => SKMatrix.CreateSkew(MathF.Tan(arguments[0] * MathF.PI / 180), 0),
                ("skewY", 1) => SKMatrix.CreateSkew(0, MathF.Tan(arguments[0] * MathF.PI / 180)),
                ("matrix", 6) => new SKMatrix(arguments[0], arguments[2], arguments[4], arguments[1], arguments[3], arguments[5], 0, 0, 1),
                _ => null,
            };

            if (stepMatrix is { } validMatrix)
            {
                matrix = SKMatrix.Concat(matrix, validMatrix);
            }
            else if (!string.IsNullOrWhiteSpace(step))
            {
                Log.WarningOnce($"The transform '{step.Trim()})' is not supported in drawings.");
            }
        }

        return matrix;
    }

    /// <summary>Returns the path of a shape element, or null if the element is none.</summary>
    private SKPath? CreatePath(XElement element)
    {
        if (element.Name.LocalName == "path")
        {
            return SKPath.ParseSvgPathData(GetValue(element, "d") ?? "") ?? new SKPath();
        }

        using var path = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "ellipse":
                AddOval(GetNumber(element, "rx"), GetNumber(element, "ry"));
                break;
            case "circle":
                AddOval(GetNumber(element, "r"), GetNumber(element, "r"));
                break;
            case "rect":
                var area = SKRect.Create(GetNumber(element, "x"), GetNumber(element, "y"), GetNumber(element, "width"),
                    GetNumber(element, "height"));
                var rx = GetNumber(element, "rx", GetNumber(element, "ry"));
                path.AddRoundRect(area, Math.Min(rx, area.Width / 2),
                    Math.Min(GetNumber(element, "ry", rx), area.Height / 2));
                break;
            case "line":
                path.MoveTo(GetNumber(element, "x1"), GetNumber(element, "y1"));
                path.LineTo(GetNumber(element, "x2"), GetNumber(element, "y2"));
                break;
            case "polygon" or "polyline":
                var numbers = Drawing.ParseNumbers(GetValue(element, "points"));
                var points = new SKPoint[numbers.Length / 2];
                for (var i = 0; i < points.Length; i++)
                {
                    points[i] = new SKPoint(numbers[2 * i], numbers[(2 * i) + 1]);
                }

                path.AddPoly(points, element.Name.LocalName == "polygon");
                break;
            default:
                return null;
        }

        return path.Detach();

        void AddOval(float rx, float ry)
        {
            float x = GetNumber(element, "cx"), y = GetNumber(element, "cy");
            path.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        }
    }

    /// <summary>Draws an element with all its children.</summary>
    /// <param name="element">The element.</param>
    /// <param name="style">The properties that it inherits.</param>
    /// <param name="lightSide">1 if the light comes from the left in the element's space, and -1 if from the right.</param>
    /// <param name="isChosen">Whether the element is in a chosen one.</param>
    private void Draw(XElement element, Style style, int lightSide, bool isChosen)
    {
        isChosen = isChosen || chosenElements!.Contains(element);
        if (!isChosen && !ancestorsOfChosen.Contains(element))
        {
            return;
        }

        var name = element.Name.LocalName;
        if (name is "defs" or "style" or "title" or "desc" or "metadata" or "clipPath" or "linearGradient" or "radialGradient" ||
            element.Name.Namespace != drawing.Root.Name.Namespace || GetValue(element, "display") == "none")
        {
            return;
        }

        WarnIfUnsupported(element);

        if (element.Attribute("data-mirrored") is not null)
        {
            lightSide = -lightSide;
        }

        var transform = lightSide < 0 && element.Attribute("data-gloss") is not null
            ? new SKMatrix(-1, 0, 2 * GetNumber(element, "data-gloss"), 0, 1, 0, 0, 0, 1)
            : ParseTransform(GetValue(element, "transform"));
        style = style.ForChild(element, this);
        var saveCount = canvas.Save();
        canvas.Concat(transform);
        ApplyClipPath(element);
        if (name is "g" or "svg")
        {
            DrawGroup(element, style, lightSide, isChosen);
        }
        else if (CreatePath(element) is { } path)
        {
            using (path)
            {
                DrawShape(element, path, style);
            }
        }
        else
        {
            WarnUnknown($"<{name}>");
        }

        canvas.RestoreToCount(saveCount);
    }

    private void DrawGroup(XElement group, Style style, int lightSide, bool isChosen)
    {
        var opacity = GetNumber(group, "opacity", 1);
        if (opacity < 1)
        {
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(opacity * 255)) };
            canvas.SaveLayer(layer);
        }

        if (isChosen && group.Attribute("data-toy") is not null)
        {
            DrawShadedGroup(group, style, lightSide);
        }
        else
        {
            foreach (var child in group.Elements())
            {
                Draw(child, style, lightSide, isChosen);
            }
        }
    }

    // Draws a group with the attribute data-toy, whose first shape, the silhouette, is shaded like a solid object. The
    // canvas is clipped to the silhouette, and then the area around the silhouette is filled twice: moved to the lower
    // right it covers a rim at the upper left with light, and moved to the upper left it covers the lower right with
    // shade.
    private void DrawShadedGroup(XElement group, Style style, int lightSide)
    {
        var silhouetteElement = group.Elements().FirstOrDefault();
        if (Drawing.ParseNumbers((string?)group.Attribute("data-toy")) is not [var shade, var rim, var outline] ||
            silhouetteElement is null || CreatePath(silhouetteElement) is not { } silhouette ||
            FindRamp(group, silhouetteElement) is not { } ramp)
        {
            Log.WarningOnce($"{drawing.Key}: a group with data-toy needs three numbers, a shape and a ramp.");
            return;
        }

        using (silhouette)
        using (var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round })
        {
            silhouette.Transform(ParseTransform(GetValue(silhouetteElement, "transform")));
            if (outline > 0)
            {
                paint.Color = Ramps.Ink;
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = 2 * outline;
                DrawPath(silhouette, paint);
                paint.Style = SKPaintStyle.Fill;
            }

            var lightDirection = Drawing.ParseNumbers((string?)group.Attribute("data-light")) is [var x, var y] ? (X: x, Y: y) : (1, 1.15f);
            canvas.ClipPath(silhouette, antialias: true);
            paint.Color = ramp.Base;
            DrawPath(silhouette, paint);
            silhouette.FillType = SKPathFillType.InverseWinding;
            if (rim != 0)
            {
                paint.Color = ramp.Light;
                canvas.Translate(rim * lightSide, rim * 1.2f);
                canvas.DrawPath(silhouette, paint);
                canvas.Translate(-rim * lightSide, -rim * 1.2f);
            }

            if (shade != 0)
            {
                paint.Color = ramp.Shade;
                canvas.Translate(-shade * lightDirection.X * lightSide, -shade * lightDirection.Y);
                canvas.DrawPath(silhouette, paint);
                canvas.Translate(shade * lightDirection.X * lightSide, shade * lightDirection.Y);
            }

            foreach (var detail in silhouetteElement.ElementsAfterSelf())
            {
                Draw(detail, style, lightSide, true);
            }
        }
    }

    private Ramp? FindRamp(XElement group, XElement silhouette)
    {
        if ((string?)group.Attribute("data-ramp") is { } ownRamp)
        {
            return ownRamp.Split(' ') is [var deep, var shade, var tone, var light]
                ? new Ramp(ReadColor(deep), ReadColor(shade), ReadColor(tone), ReadColor(light))
                : null;
        }

        return Ramps.Find(ReadColor(GetValue(silhouette, "fill")));
    }

    private void DrawShape(XElement element, SKPath path, Style style)
    {
        if (style.IsHidden)
        {
            return;
        }

        var opacity = GetNumber(element, "opacity", 1);
        var hasStroke = style.Stroke is not (null or "none") && style.StrokeWidth > 0;
        using var paint = new SKPaint { IsAntialias = true };
        if (opacity < 1 && hasStroke && style.Fill != "none")
        {
            paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(opacity * 255));
            canvas.SaveLayer(paint);
            opacity = 1;
        }

        if (style.Fill != "none")
        {
            path.FillType = style.IsEvenOdd ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
            SetColor(paint, style.Fill, path, opacity * style.FillOpacity);
            DrawPath(path, paint);
        }

        if (hasStroke)
        {
            SetColor(paint, style.Stroke!, path, opacity * style.StrokeOpacity);
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeMiter = style.MiterLimit;
            paint.StrokeWidth = style.StrokeWidth;
            paint.StrokeCap = style.Cap;
            paint.StrokeJoin = style.Join;
            if (style.Dashes is { Length: > 0 } dashes)
            {
                paint.PathEffect = SKPathEffect.CreateDash(dashes.Length % 2 == 0 ? dashes : [.. dashes, .. dashes],
                    GetNumber(element, "stroke-dashoffset"));
            }

            DrawPath(path, paint);
        }
    }

    private void DrawPath(SKPath path, SKPaint paint)
    {
        canvas.DrawPath(path, paint);
        if (shapeDrawn is not null)
        {
            var bounds = path.TightBounds;
            if (paint.Style != SKPaintStyle.Fill)
            {
                bounds.Inflate(paint.StrokeWidth / 2, paint.StrokeWidth / 2);
            }

            bounds = canvas.TotalMatrix.MapRect(bounds);
            if (bounds.IntersectsWith(canvas.DeviceClipBounds))
            {
                shapeDrawn(SKRect.Intersect(bounds, canvas.DeviceClipBounds));
            }
        }
    }

    private void ApplyClipPath(XElement element)
    {
        if (GetValue(element, "clip-path") is not { } reference || FindReferenced(reference) is not { } clip)
        {
            return;
        }

        using var parts = new SKPathBuilder();
        foreach (var child in clip.Elements())
        {
            using var shape = CreatePath(child);
            if (shape is not null)
            {
                parts.AddPath(shape, ParseTransform(GetValue(child, "transform")));
            }
        }

        using var area = parts.Detach();
        canvas.ClipPath(area, antialias: true);
    }

    // References have the form url(#name), or #name in an href.
    private XElement? FindReferenced(string reference)
    {
        var referencedElement = drawing.Find(reference.Split('#')[^1].TrimEnd(')', '"', '\''));
        if (referencedElement is null)
        {
            Log.WarningOnce($"{drawing.Key}: {reference} is missing.");
        }

        return referencedElement;
    }
}
