using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <content>Colours, gradients, and the properties that shapes inherit.</content>
internal sealed partial class DrawingPen
{
    /// <summary>The supported attributes and properties.</summary>
    private static readonly HashSet<string> SupportedAttributes =
    [
        "id", "class", "style", "d", "points", "x", "y", "width", "height", "cx", "cy", "r", "rx", "ry", "x1", "y1", "x2", "y2",
        "viewBox", "version", "baseProfile", "preserveAspectRatio", "transform", "clip-path", "display", "visibility", "opacity",
        "fill", "fill-opacity", "fill-rule", "stroke", "stroke-opacity", "stroke-width", "stroke-linecap", "stroke-linejoin",
        "stroke-miterlimit", "stroke-dasharray", "stroke-dashoffset",
    ];

    /// <summary>
    /// Prefixes of attributes that are ignored: editors write them everywhere, or only other elements use them.
    /// </summary>
    private static readonly string[] IgnoredPrefixes =
    [
        "data-", "-", "font", "text", "letter-", "word-", "line-", "white-", "writing-", "color", "shape-", "image-", "solid-",
        "stop-", "enable-", "overflow", "direction", "baseline-", "dominant-", "aria-", "role",
    ];

    private void WarnUnknown(string part) => Log.WarningOnce($"{drawing.Key}: {part} is not supported in drawings.");

    /// <summary>Logs all attributes and properties of an element that are not supported.</summary>
    private void WarnIfUnsupported(XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            if (!attribute.IsNamespaceDeclaration && attribute.Name.NamespaceName.Length == 0)
            {
                WarnIfUnsupported(attribute.Name.LocalName, attribute.Value);
            }
        }

        foreach (var property in ((string?)element.Attribute("style") ?? "").Split(';'))
        {
            if (property.Split(':') is [var name, var value])
            {
                WarnIfUnsupported(name.Trim(), value.Trim());
            }
        }
    }

    private void WarnIfUnsupported(string name, string value)
    {
        if (!SupportedAttributes.Contains(name) && value is not ("none" or "normal" or "auto" or "nonzero") &&
            !Array.Exists(IgnoredPrefixes, start => name.StartsWith(start, StringComparison.Ordinal)))
        {
            WarnUnknown($"{name}=\"{value}\"");
        }
    }

    private void SetColor(SKPaint paint, string color, SKPath path, float opacity)
    {
        paint.Shader = null;
        if (color.StartsWith("url(", StringComparison.Ordinal))
        {
            paint.Color = Fade(SKColors.Black, opacity);
            paint.Shader = FindReferenced(color) is { } gradient ? CreateGradient(gradient, path.TightBounds) : null;
        }
        else
        {
            paint.Color = Fade(ReadColor(color), opacity);
        }
    }

    private static SKColor Fade(SKColor color, float opacity) =>
        color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Clamp(opacity, 0, 1)));

    private SKShader CreateGradient(XElement gradient, SKRect bounds)
    {
        // Editors write the colour stops into one gradient. Other gradients link to it, and only have a position.
        var linkedGradients = new List<XElement>();
        for (var link = gradient; link is not null && !linkedGradients.Contains(link);)
        {
            linkedGradients.Add(link);
            link = link.Attributes().FirstOrDefault(static attribute => attribute.Name.LocalName == "href") is { } href
                ? FindReferenced(href.Value)
                : null;
        }

        XElement FindOwner(string name) => linkedGradients.Find(element => element.Attribute(name) is not null) ?? gradient;
        float ReadNumber(string name, float defaultValue = 0) => GetNumber(FindOwner(name), name, defaultValue);
        string? ReadText(string name) => (string?)FindOwner(name).Attribute(name);

        var stops = linkedGradients.Select(static element => element.Elements().Where(stop => stop.Name.LocalName == "stop").ToArray())
            .FirstOrDefault(static stops => stops.Length > 0) ?? [];
        if (stops.Length == 0)
        {
            return SKShader.CreateColor(SKColors.Empty);
        }

        var colors = Array.ConvertAll(stops, stop =>
            Fade(ReadColor(GetValue(stop, "stop-color") ?? "black"), GetNumber(stop, "stop-opacity", 1)));
        var offsets = Array.ConvertAll(stops, stop => GetNumber(stop, "offset"));
        var matrix = SKMatrix.Concat(
            ReadText("gradientUnits") == "userSpaceOnUse"
                ? SKMatrix.Identity
                : new SKMatrix(bounds.Width, 0, bounds.Left, 0, bounds.Height, bounds.Top, 0, 0, 1),
            ParseTransform(ReadText("gradientTransform")));
        var tileMode = ReadText("spreadMethod") switch
        {
            "reflect" => SKShaderTileMode.Mirror,
            "repeat" => SKShaderTileMode.Repeat,
            _ => SKShaderTileMode.Clamp,
        };
        if (gradient.Name.LocalName == "linearGradient")
        {
            return SKShader.CreateLinearGradient(
                new SKPoint(ReadNumber("x1"), ReadNumber("y1")), new SKPoint(ReadNumber("x2", 1), ReadNumber("y2")),
                colors, offsets, tileMode, matrix);
        }

        var center = new SKPoint(ReadNumber("cx", 0.5f), ReadNumber("cy", 0.5f));
        var focus = new SKPoint(ReadNumber("fx", center.X), ReadNumber("fy", center.Y));
        var radius = ReadNumber("r", 0.5f);
        return focus == center
            ? SKShader.CreateRadialGradient(center, radius, colors, offsets, tileMode, matrix)
            : SKShader.CreateTwoPointConicalGradient(focus, 0, center, radius, colors, offsets, tileMode, matrix);
    }

    private SKColor ReadColor(string? text)
    {
        if (text is null || CssColor.Read(text) is not { } color)
        {
            WarnUnknown(text is null ? "a missing colour" : $"the colour {text}");
            color = SKColors.Black;
        }

        return colorReplacements.GetValueOrDefault(color, color);
    }

    /// <summary>The properties that an element inherits from its parent.</summary>
    private readonly record struct Style()
    {
        public string Fill { get; private init; } = "#000000";

        public float FillOpacity { get; private init; } = 1;

        public bool IsEvenOdd { get; private init; }

        public string? Stroke { get; private init; }

        public float StrokeOpacity { get; private init; } = 1;

        public float StrokeWidth { get; private init; } = 1;

        public SKStrokeCap Cap { get; private init; }

        public SKStrokeJoin Join { get; private init; }

        public float MiterLimit { get; private init; } = 4;

        public float[]? Dashes { get; private init; }

        public bool IsHidden { get; private init; }

        /// <summary>Returns the properties of a child.</summary>
        public Style ForChild(XElement element, DrawingPen pen) => new()
        {
            Fill = GetValue(element, "fill") ?? Fill,
            FillOpacity = pen.GetNumber(element, "fill-opacity", FillOpacity),
            IsEvenOdd = GetValue(element, "fill-rule") is { } rule ? rule == "evenodd" : IsEvenOdd,
            Stroke = GetValue(element, "stroke") ?? Stroke,
            StrokeOpacity = pen.GetNumber(element, "stroke-opacity", StrokeOpacity),
            StrokeWidth = pen.GetNumber(element, "stroke-width", StrokeWidth),
            Cap = GetValue(element, "stroke-linecap") switch
            {
                null => Cap,
                "round" => SKStrokeCap.Round,
                "square" => SKStrokeCap.Square,
                _ => SKStrokeCap.Butt,
            },
            Join = GetValue(element, "stroke-linejoin") switch
            {
                null => Join,
                "round" => SKStrokeJoin.Round,
                "bevel" => SKStrokeJoin.Bevel,
                _ => SKStrokeJoin.Miter,
            },
            MiterLimit = pen.GetNumber(element, "stroke-miterlimit", MiterLimit),
            Dashes = GetValue(element, "stroke-dasharray") is { } dashes ? Drawing.ParseNumbers(dashes) : Dashes,
            IsHidden = GetValue(element, "visibility") is { } visibility ? visibility is "hidden" or "collapse" : IsHidden,
        };
    }
}
