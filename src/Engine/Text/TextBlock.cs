using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A text after its layout, which can be drawn many times and at any scale.</summary>
/// <remarks>
/// The first step runs at once, each other one when its result is first needed:
/// <list type="number">
/// <item><see cref="Markup"/> removes the colour tags, such as &lt;color=#FFD35A&gt;...&lt;/color&gt;, and keeps their
/// colours.</item>
/// <item><see cref="Shaping"/> divides the text into runs of one font and one direction, and HarfBuzz turns each run
/// into glyphs. These are measured in ems, so that the same text in another size or width can use them again.</item>
/// <item><see cref="Wrapping"/> fills one line after another with as many words as fit. <see cref="LineBreaks"/> knows
/// where a line may end, and <see cref="LineBalancer"/> can move these breaks afterwards.</item>
/// <item>BuildGlyphs places the glyphs of each line, and collects those of each colour for Skia.</item>
/// </list>
/// All measures are in canvas units, from the upper left corner of the text. On a graphics card, <see cref="Painter"/>
/// caches the pixels of texts (<see cref="CachedText"/>). Numbers that change all the time are drawn from single glyphs
/// instead (<see cref="GlyphCache"/>).
/// </remarks>
public sealed class TextBlock
{
    // The measures of the fonts, in ems.
    private const float CapHeight = 0.714f;
    private const float Descent = 0.293f;

    [ThreadStatic]
    private static SKPaint? textPaint;

    private readonly float maxWidth;
    private readonly TextAlign align;
    private readonly int maxLines;
    private readonly Markup markup;
    private Glyph[]? glyphs;
    private List<TextLine>? lines;
    private SKTextBlob? allGlyphs;

    // The glyphs by colour. Null is the colour of the style.
    private List<(SKColor? Color, SKTextBlob Blob)>? coloredGlyphs;
    private SKShader? gradient;

    // The outline with its holes filled, for styles with TextStyle.IsSolid.
    private SKPath? filledOutline;

    /// <param name="text">The text, with colour tags and line breaks.</param>
    /// <param name="style">The style, whose colour the tags replace.</param>
    /// <param name="width">The width at which lines wrap, or infinity.</param>
    /// <param name="align">The position of lines that are shorter than the width.</param>
    /// <param name="maxLines">The highest number of lines, or 0. A longer text is cut off with an ellipsis.</param>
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
        maxWidth = width;
        this.align = align;
        this.maxLines = maxLines;
        this.markup = markup;
        glyphs = shaped;
    }

    public string Text { get; }

    public TextStyle Style { get; }

    /// <summary>The cached pixels of the text, once it was drawn.</summary>
    internal CachedText? Cached { get; set; }

    /// <summary>The width at which lines wrap, and in which they are aligned.</summary>
    internal float MaxWidth => maxWidth;

    /// <summary>The width of the longest line.</summary>
    public float Width
    {
        get
        {
            var maxLineWidth = 0f;
            foreach (var line in Lines)
            {
                maxLineWidth = Math.Max(maxLineWidth, line.Width);
            }

            return maxLineWidth * Style.Size;
        }
    }

    public float Height => LineCount * LineHeight;

    public int LineCount => Lines.Count;

    /// <summary>The width of the widest part within which no line may end.</summary>
    public float LongestWordWidth => Wrapping.LongestWordWidth(markup.Text, Glyphs) * Style.Size;

    private float LineHeight => Style.Size * Style.LineHeight;

    // Capital letters and digits stand in the middle of their line, so that a centred text looks centred.
    private float Baseline => (LineHeight + (CapHeight * Style.Size)) / 2;

    private Glyph[] Glyphs => glyphs ??= Shaping.Shape(markup.Text, Style.Heavy);

    private List<TextLine> Lines => lines ??=
        Wrapping.Wrap(markup.Text, Glyphs, maxWidth / Style.Size, maxLines, Ellipsis.Advance);

    private Glyph Ellipsis => Shaping.Shape("…", Style.Heavy)[0];

    /// <summary>Returns the text on one line, in a font size that fits a width, but not below a minimum.</summary>
    public static TextBlock CreateShrunk(string text, TextStyle style, float width, float minSize = 22,
        TextAlign align = TextAlign.Left)
    {
        var markup = Markup.Read(text);
        var fullSizeBlock = new TextBlock(text, style, float.PositiveInfinity, align, 0, markup, null);
        var size = Math.Clamp(style.Size * width / Math.Max(fullSizeBlock.Width, 1), Math.Min(minSize, style.Size), style.Size);
        return new TextBlock(text, size < style.Size ? style with { Size = size } : style, width, align, 1, markup,
            fullSizeBlock.glyphs);
    }

    /// <summary>Returns the text on the same number of lines, but with the line breaks where it reads best.</summary>
    public TextBlock CreateBalanced() => LineCount == 1 ? this : new TextBlock(Text, Style, maxWidth, align, maxLines, markup, Glyphs)
    {
        lines = LineBalancer.BalanceLines(markup.Text, Glyphs, Lines, maxWidth / Style.Size, align == TextAlign.Center),
    };

    /// <summary>Returns the areas of successive characters of <see cref="Text"/>, one on each of their lines.</summary>
    public IReadOnlyList<SKRect> GetBoxes(int start, int length)
    {
        var first = markup.ToTextIndex(start);
        var end = markup.ToTextIndex(start + length);
        var boxes = new List<SKRect>();
        for (var row = 0; row < LineCount; row++)
        {
            var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
            foreach (var (glyph, x) in PlaceGlyphs(Lines[row]))
            {
                if (glyph.Character >= first && glyph.Character < end)
                {
                    left = Math.Min(left, x);
                    right = Math.Max(right, x + (glyph.Advance * Style.Size));
                }
            }

            if (right > left)
            {
                boxes.Add(new SKRect(left, row * LineHeight, right, (row + 1) * LineHeight));
            }
        }

        return boxes;
    }

    /// <summary>Rasterises the text. Returns null if it is empty, or too large to be cached.</summary>
    /// <param name="scale">The pixels per unit.</param>
    /// <param name="colorType">The pixel format.</param>
    /// <param name="corner">The offset of the pixels from the corner of the text.</param>
    internal SKBitmap? Render(float scale, SKColorType colorType, out SKPointI corner)
    {
        var bounds = SKRect.Create(-Style.Size, -Style.Size, Math.Max(Width, float.IsFinite(maxWidth) ? maxWidth : 0) + (2 * Style.Size),
            Height + (2 * Style.Size));
        var pixelArea = SKRectI.Ceiling(
            SKRect.Create(bounds.Left * scale, bounds.Top * scale, bounds.Width * scale, bounds.Height * scale));
        corner = pixelArea.Location;
        if (Text.Length == 0 || pixelArea.Width * pixelArea.Height > TextureAtlas.LargePicturePixels)
        {
            return null;
        }

        using var bitmap = new SKBitmap(new SKImageInfo(pixelArea.Width, pixelArea.Height, colorType));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Translate(-pixelArea.Left, -pixelArea.Top);
            canvas.Scale(scale);
            Draw(canvas, 0, 0, 1);
        }

        var filledArea = BakedPixels.FindFilledArea(bitmap, SKRectI.Create(pixelArea.Width, pixelArea.Height));
        corner.Offset(filledArea.Location);
        var croppedBitmap = new SKBitmap();
        bitmap.ExtractSubset(croppedBitmap, filledArea);
        return croppedBitmap;
    }

    /// <summary>Draws the text with its upper left corner at a point.</summary>
    internal void Draw(SKCanvas canvas, float x, float y, float alpha)
    {
        if (alpha <= 0)
        {
            return;
        }

        if (coloredGlyphs is null)
        {
            BuildGlyphs();
        }

        if (allGlyphs is null)
        {
            return;
        }

        var paint = textPaint ??= new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        var hasOutline = Style.Outline > 0;
        var needsLayer = hasOutline && alpha < 1;
        canvas.Save();
        canvas.Translate(x, y);
        if (needsLayer)
        {
            // The outline also lies under the fill, and must not show through it.
            paint.Color = SKColors.White.WithAlpha(ToByte(alpha));
            var bounds = allGlyphs.Bounds;
            bounds.Inflate(Style.Outline * Style.Size, Style.Outline * Style.Size);
            canvas.SaveLayer(bounds, paint);
            alpha = 1;
        }

        if (filledOutline is not null)
        {
            paint.Color = Fade(Style.OutlineColor, alpha);
            canvas.DrawPath(filledOutline, paint);
        }
        else if (hasOutline)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2 * Style.Outline * Style.Size;
            paint.Color = Fade(Style.OutlineColor, alpha);
            canvas.DrawText(allGlyphs, 0, 0, paint);
            paint.Style = SKPaintStyle.Fill;
        }

        foreach (var (color, blob) in coloredGlyphs!)
        {
            paint.Shader = color is null ? gradient : null;
            paint.Color = Fade(color ?? Style.Color, alpha);
            canvas.DrawText(blob, 0, 0, paint);
        }

        paint.Shader = null;
        if (needsLayer)
        {
            canvas.Restore();
        }

        canvas.Restore();
    }

    private static SKColor Fade(SKColor color, float alpha) => color.WithAlpha(ToByte(color.Alpha / 255f * alpha));

    private static byte ToByte(float share) => (byte)Math.Clamp((share * 255) + 0.5f, 0, 255);

    /// <summary>Returns the glyphs of a line from left to right, with their left edges.</summary>
    private IEnumerable<(Glyph Glyph, float Left)> PlaceGlyphs(TextLine line)
    {
        var room = float.IsFinite(maxWidth) ? maxWidth : Width;
        var x = align switch
        {
            TextAlign.Center => (room - (line.Width * Style.Size)) / 2,
            TextAlign.Right => room - (line.Width * Style.Size),
            _ => 0,
        };

        for (var i = line.First; i < line.End;)
        {
            // Right-to-left text is placed from its last glyph to its first.
            var end = i + 1;
            while (Glyphs[i].RightToLeft && end < line.End && Glyphs[end].RightToLeft)
            {
                end++;
            }

            for (var k = end - 1; k >= i; k--)
            {
                yield return (Glyphs[k], x);
                x += Glyphs[k].Advance * Style.Size;
            }

            i = end;
        }

        if (line.IsCut)
        {
            yield return (Ellipsis with { Character = line.End < Glyphs.Length ? Glyphs[line.End].Character : 0 }, x);
        }
    }

    private void BuildGlyphs()
    {
        allGlyphs = CollectGlyphs(static _ => true);
        gradient = CreateGradient();
        coloredGlyphs = [];
        if (allGlyphs is null)
        {
            return;
        }

        filledOutline = Style.IsSolid ? CreateFilledOutline() : null;
        if (markup.Colors.Count == 0)
        {
            coloredGlyphs.Add((null, allGlyphs));
            return;
        }

        foreach (var color in markup.Colors.Select(static change => change.Color).Append(null).Distinct())
        {
            if (CollectGlyphs(glyph => markup.ColorOf(glyph.Character) == color) is { } part)
            {
                coloredGlyphs.Add((color, part));
            }
        }
    }

    /// <summary>Returns the glyphs that meet a condition, at their positions.</summary>
    private SKTextBlob? CollectGlyphs(Predicate<Glyph> condition)
    {
        using var builder = new SKTextBlobBuilder();
        var ids = new List<ushort>();
        var positions = new List<SKPoint>();
        Face? face = null;
        for (var row = 0; row < LineCount; row++)
        {
            var y = Baseline + (row * LineHeight);
            foreach (var (glyph, x) in PlaceGlyphs(Lines[row]))
            {
                if (glyph.Face is null || !condition(glyph))
                {
                    continue;
                }

                if (glyph.Face != face)
                {
                    Flush();
                    face = glyph.Face;
                }

                ids.Add(glyph.Id);
                positions.Add(new SKPoint(x + (glyph.X * Style.Size), y + (glyph.Y * Style.Size)));
            }
        }

        Flush();
        return builder.Build();

        void Flush()
        {
            if (ids.Count > 0)
            {
                using var font = face!.CreateFont(Style.Size);
                builder.AddPositionedRun(CollectionsMarshal.AsSpan(ids), font, CollectionsMarshal.AsSpan(positions));
                ids.Clear();
                positions.Clear();
            }
        }
    }

    /// <summary>Returns the area within the outer edge of the outline, with all holes closed.</summary>
    private SKPath CreateFilledOutline()
    {
        using var letters = new SKPathBuilder();
        for (var row = 0; row < LineCount; row++)
        {
            foreach (var (glyph, x) in PlaceGlyphs(Lines[row]))
            {
                using var font = glyph.Face?.CreateFont(Style.Size);
                using var letter = font?.GetGlyphPath(glyph.Id);
                if (letter is not null)
                {
                    letters.AddPath(letter, x + (glyph.X * Style.Size), Baseline + (row * LineHeight) + (glyph.Y * Style.Size));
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
        var union = new SKPath();
        do
        {
            using var line = new SKPathBuilder();
            contours.GetSegment(0, contours.Length, line, startWithMoveTo: true);
            using var contour = line.Detach();
            union.Op(contour, SKPathOp.Union, union);
        }
        while (contours.NextContour());
        return union;
    }

    // The gradient runs from the top of the capital letters to the baseline, anew for each line.
    private SKShader? CreateGradient()
    {
        if (Style.LowerColor is not { } lower)
        {
            return null;
        }

        var capitalsEnd = CapHeight / Style.LineHeight;
        var descentEnd = Math.Min(capitalsEnd + (Descent / Style.LineHeight), 1);
        var top = Baseline - (CapHeight * Style.Size);
        return SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, top + LineHeight),
            [Style.Color, lower, lower, Style.Color], [0, capitalsEnd, descentEnd, descentEnd], SKShaderTileMode.Repeat);
    }
}
