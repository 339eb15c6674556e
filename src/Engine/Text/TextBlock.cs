using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A laid-out text: shaped, wrapped and measured once, drawn many times, sharp at any scale.</summary>
/// <remarks>
/// Colour tags such as &lt;color=#FFD35A&gt;...&lt;/color&gt; count as no characters on the screen. All measures are in
/// the units of the style's size, with the upper left corner of the text at 0, 0.
/// </remarks>
public sealed class TextBlock
{
    private const float CapHeight = 0.714f;
    private const float Descent = 0.293f;

    [ThreadStatic]
    private static SKPaint? brush;

    private readonly float limit;
    private readonly TextAlign align;
    private readonly int maxLines;
    private readonly Markup markup;
    private Glyph[]? shaped;
    private List<TextLine>? wrapped;
    private SKTextBlob? whole;
    private List<(SKColor? Color, SKTextBlob Blob)>? parts;
    private SKShader? gradient;
    private SKPath? solid;

    /// <param name="text">The text, with colour tags and line breaks.</param>
    /// <param name="style">How it looks where no tag says otherwise.</param>
    /// <param name="width">Where lines wrap; infinite for none.</param>
    /// <param name="align">How lines lie within the width.</param>
    /// <param name="maxLines">The most lines; what is beyond ends in an ellipsis. 0 for any number.</param>
    public TextBlock(string text, TextStyle style, float width = float.PositiveInfinity,
        TextAlign align = TextAlign.Left, int maxLines = 0)
        : this(text, style, width, align, maxLines, Markup.Read(text), null)
    {
    }

    private TextBlock(string text, TextStyle style, float width, TextAlign align, int maxLines, Markup markup,
        Glyph[]? shaped)
    {
        Text = text;
        Style = style;
        limit = width;
        this.align = align;
        this.maxLines = maxLines;
        this.markup = markup;
        this.shaped = shaped;
    }

    public string Text { get; }

    public TextStyle Style { get; }

    /// <summary>Its cached pixels, if it was drawn.</summary>
    internal CachedText? Cached { get; set; }

    /// <summary>The width within which its lines lie.</summary>
    internal float MaxWidth => limit;

    /// <summary>The width of the longest line.</summary>
    public float Width
    {
        get
        {
            var widest = 0f;
            foreach (var line in Lines)
            {
                widest = Math.Max(widest, line.Width);
            }

            return widest * Style.Size;
        }
    }

    public float Height => LineCount * Pitch;

    public int LineCount => Lines.Count;

    /// <summary>The width of the widest part without a place where a line may end.</summary>
    public float LongestWordWidth => Wrapping.LongestWordWidth(markup.Text, Glyphs) * Style.Size;

    private float Pitch => Style.Size * Style.LineHeight;

    // Capital letters and digits stand in the middle of their line, so that a centred text looks centred.
    private float Baseline => (Pitch + (CapHeight * Style.Size)) / 2;

    private Glyph[] Glyphs => shaped ??= Shaping.Shape(markup.Text, Style.Heavy);

    private List<TextLine> Lines => wrapped ??=
        Wrapping.Wrap(markup.Text, Glyphs, limit / Style.Size, maxLines, Ellipsis.Advance);

    private Glyph Ellipsis => Shaping.Shape("…", Style.Heavy)[0];

    /// <summary>Returns the text on one line, shrunk to fit a width, but never below a size.</summary>
    public static TextBlock Shrunk(string text, TextStyle style, float width, float smallest = 22,
        TextAlign align = TextAlign.Left)
    {
        var markup = Markup.Read(text);
        var full = new TextBlock(text, style, float.PositiveInfinity, align, 0, markup, null);
        var size = Math.Clamp(style.Size * width / Math.Max(full.Width, 1), Math.Min(smallest, style.Size), style.Size);
        return new TextBlock(text, size < style.Size ? style with { Size = size } : style, width, align, 1, markup,
            full.shaped);
    }

    /// <summary>Returns the text on as many lines, with the breaks where it reads best.</summary>
    public TextBlock Balanced() => LineCount == 1 ? this : new TextBlock(Text, Style, limit, align, maxLines, markup, Glyphs)
    {
        wrapped = LineBalancer.BalanceLines(markup.Text, Glyphs, Lines, limit / Style.Size, align == TextAlign.Center),
    };

    /// <summary>The boxes of a run of characters of <see cref="Text"/>, one for each line it touches.</summary>
    public IReadOnlyList<SKRect> Boxes(int start, int length)
    {
        var first = markup.ToShown(start);
        var end = markup.ToShown(start + length);
        var boxes = new List<SKRect>();
        for (var row = 0; row < LineCount; row++)
        {
            var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
            foreach (var (glyph, x) in Place(Lines[row]))
            {
                if (glyph.Character >= first && glyph.Character < end)
                {
                    left = Math.Min(left, x);
                    right = Math.Max(right, x + (glyph.Advance * Style.Size));
                }
            }

            if (right > left)
            {
                boxes.Add(new SKRect(left, row * Pitch, right, (row + 1) * Pitch));
            }
        }

        return boxes;
    }

    /// <summary>Rasterises the text. Null if it is empty, or so large that caching is no gain.</summary>
    /// <param name="scale">How many pixels one unit takes.</param>
    /// <param name="colors">The pixel format.</param>
    /// <param name="corner">Where the pixels begin, seen from the corner of the text.</param>
    internal SKBitmap? Render(float scale, SKColorType colors, out SKPointI corner)
    {
        var bounds = SKRect.Create(-Style.Size, -Style.Size, Math.Max(Width, float.IsFinite(limit) ? limit : 0) + (2 * Style.Size),
            Height + (2 * Style.Size));
        var room = SKRectI.Ceiling(SKRect.Create(bounds.Left * scale, bounds.Top * scale, bounds.Width * scale, bounds.Height * scale));
        corner = room.Location;
        if (Text.Length == 0 || room.Width * room.Height > TextureAtlas.LargePixels)
        {
            return null;
        }

        using var whole = new SKBitmap(new SKImageInfo(room.Width, room.Height, colors));
        using (var canvas = new SKCanvas(whole))
        {
            canvas.Clear();
            canvas.Translate(-room.Left, -room.Top);
            canvas.Scale(scale);
            Draw(canvas, 0, 0, 1);
        }

        var filled = BakedPixels.FindFilled(whole, SKRectI.Create(room.Width, room.Height));
        corner.Offset(filled.Location);
        var part = new SKBitmap();
        whole.ExtractSubset(part, filled);
        return part;
    }

    /// <summary>Draws the text with its upper left corner at a point.</summary>
    internal void Draw(SKCanvas canvas, float x, float y, float alpha)
    {
        if (alpha <= 0)
        {
            return;
        }

        if (parts is null)
        {
            Build();
        }

        if (whole is null)
        {
            return;
        }

        var paint = brush ??= new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        var outlined = Style.Outline > 0;
        var layered = outlined && alpha < 1;
        canvas.Save();
        canvas.Translate(x, y);
        if (layered)
        {
            // The outline lies below the whole fill too, and must not shine through it.
            paint.Color = SKColors.White.WithAlpha(ToByte(alpha));
            var bounds = whole.Bounds;
            bounds.Inflate(Style.Outline * Style.Size, Style.Outline * Style.Size);
            canvas.SaveLayer(bounds, paint);
            alpha = 1;
        }

        if (solid is not null)
        {
            paint.Color = Faded(Style.OutlineColor, alpha);
            canvas.DrawPath(solid, paint);
        }
        else if (outlined)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2 * Style.Outline * Style.Size;
            paint.Color = Faded(Style.OutlineColor, alpha);
            canvas.DrawText(whole, 0, 0, paint);
            paint.Style = SKPaintStyle.Fill;
        }

        foreach (var (color, blob) in parts!)
        {
            paint.Shader = color is null ? gradient : null;
            paint.Color = Faded(color ?? Style.Color, alpha);
            canvas.DrawText(blob, 0, 0, paint);
        }

        paint.Shader = null;
        if (layered)
        {
            canvas.Restore();
        }

        canvas.Restore();
    }

    private static SKColor Faded(SKColor color, float alpha) => color.WithAlpha(ToByte(color.Alpha / 255f * alpha));

    private static byte ToByte(float share) => (byte)Math.Clamp((share * 255) + 0.5f, 0, 255);

    /// <summary>The glyphs of a line from left to right with their left edges.</summary>
    private IEnumerable<(Glyph Glyph, float Left)> Place(TextLine line)
    {
        var room = float.IsFinite(limit) ? limit : Width;
        var pen = align switch
        {
            TextAlign.Center => (room - (line.Width * Style.Size)) / 2,
            TextAlign.Right => room - (line.Width * Style.Size),
            _ => 0,
        };

        for (var i = line.First; i < line.End;)
        {
            // What is written from right to left is placed from its last glyph to its first.
            var end = i + 1;
            while (Glyphs[i].RightToLeft && end < line.End && Glyphs[end].RightToLeft)
            {
                end++;
            }

            for (var k = end - 1; k >= i; k--)
            {
                yield return (Glyphs[k], pen);
                pen += Glyphs[k].Advance * Style.Size;
            }

            i = end;
        }

        if (line.IsCut)
        {
            yield return (Ellipsis with { Character = line.End < Glyphs.Length ? Glyphs[line.End].Character : 0 }, pen);
        }
    }

    private void Build()
    {
        whole = Collect(static _ => true);
        gradient = Gradient();
        parts = [];
        if (whole is null)
        {
            return;
        }

        solid = Style.IsSolid ? OutlineWithoutHoles() : null;
        if (markup.Colors.Count == 0)
        {
            parts.Add((null, whole));
            return;
        }

        foreach (var color in markup.Colors.Select(static change => change.Color).Append(null).Distinct())
        {
            if (Collect(glyph => markup.ColorOf(glyph.Character) == color) is { } part)
            {
                parts.Add((color, part));
            }
        }
    }

    private SKTextBlob? Collect(Predicate<Glyph> isWanted)
    {
        using var builder = new SKTextBlobBuilder();
        var ids = new List<ushort>();
        var places = new List<SKPoint>();
        Face? face = null;
        for (var row = 0; row < LineCount; row++)
        {
            var y = Baseline + (row * Pitch);
            foreach (var (glyph, x) in Place(Lines[row]))
            {
                if (glyph.Face is null || !isWanted(glyph))
                {
                    continue;
                }

                if (glyph.Face != face)
                {
                    Flush();
                    face = glyph.Face;
                }

                ids.Add(glyph.Id);
                places.Add(new SKPoint(x + (glyph.X * Style.Size), y + (glyph.Y * Style.Size)));
            }
        }

        Flush();
        return builder.Build();

        void Flush()
        {
            if (ids.Count > 0)
            {
                using var font = face!.At(Style.Size);
                builder.AddPositionedRun(CollectionsMarshal.AsSpan(ids), font, CollectionsMarshal.AsSpan(places));
                ids.Clear();
                places.Clear();
            }
        }
    }

    /// <summary>Returns the area within the outer edge of the outline, with all holes closed.</summary>
    private SKPath OutlineWithoutHoles()
    {
        using var letters = new SKPathBuilder();
        for (var row = 0; row < LineCount; row++)
        {
            foreach (var (glyph, x) in Place(Lines[row]))
            {
                using var font = glyph.Face?.At(Style.Size);
                using var letter = font?.GetGlyphPath(glyph.Id);
                if (letter is not null)
                {
                    letters.AddPath(letter, x + (glyph.X * Style.Size), Baseline + (row * Pitch) + (glyph.Y * Style.Size));
                }
            }
        }

        using var pen = new SKPaint
        {
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 2 * Style.Outline * Style.Size,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var drawn = letters.Detach();
        using var outline = pen.GetFillPath(drawn).Simplify();
        using var contours = new SKPathMeasure(outline);
        var all = new SKPath();
        do
        {
            using var line = new SKPathBuilder();
            contours.GetSegment(0, contours.Length, line, startWithMoveTo: true);
            using var contour = line.Detach();
            all.Op(contour, SKPathOp.Union, all);
        }
        while (contours.NextContour());
        return all;
    }

    // Each line runs through both colours, from the top of its capital letters to its baseline.
    private SKShader? Gradient()
    {
        if (Style.LowerColor is not { } lower)
        {
            return null;
        }

        var capitals = CapHeight / Style.LineHeight;
        var below = Math.Min(capitals + (Descent / Style.LineHeight), 1);
        var top = Baseline - (CapHeight * Style.Size);
        return SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, top + Pitch),
            [Style.Color, lower, lower, Style.Color], [0, capitals, below, below], SKShaderTileMode.Repeat);
    }
}
