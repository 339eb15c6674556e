using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a frame: pictures, texts and plain shapes, with a stack of transforms, opacities and clips.</summary>
/// <remarks>
/// Each Push changes what is drawn until the matching Pop. Pictures are collected in a <see cref="SpriteBatch"/>, which
/// is drawn before anything else is.
/// </remarks>
public sealed class Painter(Pictures pictures)
{
    // Pictures with more pixels are drawn without interpolation where this makes no difference, which is faster.
    private const int LargePicturePixels = 256 * 256;

    // The highest number of texts that are rasterised in one frame.
    private const int MaxRenderedTexts = 16;

    private static readonly SKColor HazeColor = new(0xFFDCE8FA);
    private static readonly SKSamplingOptions SmoothSampling = new(SKFilterMode.Linear);

    private readonly Stack<State> states = new();
    private readonly SpriteBatch batch = new();
    private readonly Dictionary<Tint, SKColorFilter> filters = [];
    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly SKPaint imagePaint = new();
    private readonly SKPaint erasePaint = MakeErasePaint();
    private readonly SKRoundRect roundRect = new();
    private State state;
    private SKCanvas? target;
    private bool isOnGpu;
    private float canvasScale;
    private int renderedTextCount;

    /// <summary>
    /// The Skia canvas with the current transform, for shapes that the painter has no method for. Draws the present
    /// batch first.
    /// </summary>
    public SKCanvas Canvas
    {
        get
        {
            var canvas = target ?? throw new InvalidOperationException("The painter draws only between Begin and End.");
            batch.Flush(canvas);
            canvas.SetMatrix(ToSkia(state.Matrix));
            return canvas;
        }
    }

    /// <summary>The current transform, to the pixels of the target.</summary>
    public Matrix3x2 Matrix => state.Matrix;

    /// <summary>The product of all opacities in force.</summary>
    public float Alpha => state.Alpha;

    /// <summary>The pictures that can be drawn.</summary>
    public Pictures Pictures => pictures;

    /// <summary>The number of pushes that have not been popped yet.</summary>
    public int StackDepth => states.Count;

    /// <summary>Starts a frame.</summary>
    /// <param name="canvas">The canvas to draw on.</param>
    /// <param name="context">The graphics context of the canvas, or null for a canvas in memory.</param>
    /// <param name="scale">The pixels per unit.</param>
    public void Begin(SKCanvas canvas, GRContext? context, float scale)
    {
        target = canvas;
        isOnGpu = context is not null;
        canvasScale = scale;
        renderedTextCount = 0;
        states.Clear();
        pictures.Atlas.Begin(context, scale);
        pictures.SpriteCache.Begin(scale);
        canvas.Save();
        var canvasMatrix = canvas.TotalMatrix;
        state = new State
        {
            Matrix = Matrix3x2.CreateScale(scale) *
                     new Matrix3x2(canvasMatrix.ScaleX, canvasMatrix.SkewY, canvasMatrix.SkewX, canvasMatrix.ScaleY,
                         canvasMatrix.TransX, canvasMatrix.TransY),
            Alpha = 1,
            Clip = canvas.DeviceClipBounds,
        };
    }

    /// <summary>Ends the frame: draws the last batch, and restores the state of the canvas.</summary>
    public void End()
    {
        PopTo(0);
        Canvas.Restore();
        target = null;
    }

    /// <summary>Transforms everything that is drawn until the matching pop.</summary>
    public void Push(in Matrix3x2 transform)
    {
        states.Push(state);
        state.HasSavedCanvas = false;
        state.Matrix = transform * state.Matrix;
    }

    public void Pop()
    {
        if (state.HasSavedCanvas)
        {
            Canvas.Restore();
        }

        state = states.Pop();
    }

    /// <summary>Pops until a number of pushes is left, after an exception between a push and its pop.</summary>
    public void PopTo(int depth)
    {
        while (states.Count > depth)
        {
            Pop();
        }
    }

    /// <summary>
    /// Makes each shape or picture that is drawn until the matching pop more transparent. Where two overlap, the lower
    /// one shows through.
    /// </summary>
    public void PushAlpha(float alpha)
    {
        states.Push(state);
        state.HasSavedCanvas = false;
        state.Alpha *= Math.Clamp(alpha, 0, 1);
    }

    public void PopAlpha() => Pop();

    /// <summary>
    /// Draws everything until the matching pop into a layer, and blends that as one picture: where two parts overlap,
    /// the lower one does not show through.
    /// </summary>
    /// <param name="area">The area that the layer covers, in the current space.</param>
    /// <param name="alpha">The opacity of the layer.</param>
    public void PushGroup(SKRect area, float alpha)
    {
        var layerAlpha = Math.Clamp(alpha, 0, 1) * state.Alpha;
        if (layerAlpha is 0 or 1)
        {
            PushAlpha(alpha);
            return;
        }

        paint.Color = SKColors.White.WithAlpha(ToByte(layerAlpha));
        Canvas.SaveLayer(area, paint);
        states.Push(state);
        state.HasSavedCanvas = true;
        state.Alpha = 1;
    }

    public void PopGroup() => Pop();

    /// <summary>
    /// Draws everything until the matching pop into a layer, so that <see cref="Erase"/> erases nothing behind it.
    /// </summary>
    public void PushLayer(SKRect area)
    {
        Canvas.SaveLayer(area, null);
        states.Push(state);
        state.HasSavedCanvas = true;
    }

    /// <summary>
    /// Erases a parallelogram of the current layer with a gradient, from fully at one edge to not at all at the
    /// opposite one.
    /// </summary>
    /// <param name="corner">A corner at the edge that is fully erased.</param>
    /// <param name="along">The vector from the corner to the other end of that edge.</param>
    /// <param name="inwards">The vector from the corner to the opposite edge.</param>
    public void Erase(Vector2 corner, Vector2 along, Vector2 inwards)
    {
        Push(new Matrix3x2(along.X, along.Y, inwards.X, inwards.Y, corner.X, corner.Y));
        Canvas.DrawRect(0, 0, 1, 1, erasePaint);
        Pop();
    }

    public void PushClip(SKRect area, float radius = 0)
    {
        var canvas = Canvas;
        canvas.Save();
        if (radius > 0)
        {
            roundRect.SetRect(area, radius, radius);
            canvas.ClipRoundRect(roundRect, antialias: true);
        }
        else
        {
            canvas.ClipRect(area);
        }

        states.Push(state);
        state.HasSavedCanvas = true;
        state.Clip = canvas.DeviceClipBounds;
    }

    public void PopClip() => Pop();

    /// <summary>Draws a picture that a matrix places.</summary>
    /// <param name="sprite">The picture.</param>
    /// <param name="transform">Converts the drawing's units to the current space.</param>
    /// <param name="tint">Changes the colours.</param>
    /// <param name="isAnimated">Whether the matrix changes the size in each frame. The picture is then baked for the
    /// scale of the current space, and stretched.</param>
    public void Draw(Sprite sprite, in Matrix3x2 transform, Tint tint = default, bool isAnimated = false) => DrawWhole(sprite,
        sprite.Box, transform * state.Matrix, tint, isAnimated ? MathF.Sqrt(MathF.Abs(state.Matrix.GetDeterminant())) : 0);

    /// <summary>
    /// Bends a picture along a ribbon, from its left edge at the first points to its right edge at the last.
    /// </summary>
    /// <param name="sprite">The picture.</param>
    /// <param name="upperPoints">The points of its upper edge.</param>
    /// <param name="lowerPoints">The points of its lower edge, which must be as many.</param>
    /// <param name="tint">Changes the colours.</param>
    public void Draw(Sprite sprite, ReadOnlySpan<Vector2> upperPoints, ReadOnlySpan<Vector2> lowerPoints, Tint tint = default)
    {
        var matrix = state.Matrix;
        if (upperPoints.Length < 2 || GetColor(tint) is not { Alpha: > 0 } color)
        {
            return;
        }

        // The picture is baked for the width of the ribbon, because its length is stretched anyway.
        var width = Vector2.Distance(upperPoints[^1], lowerPoints[^1]) * LengthOf(matrix.M11, matrix.M12);
        if (pictures.SpriteCache.Find(sprite, width / sprite.Box.Height) is not { Page: { } page } baked)
        {
            return;
        }

        var sourceWidth = baked.PageArea.Width / (upperPoints.Length - 1);
        for (var i = 1; i < upperPoints.Length; i++)
        {
            var source = SKRect.Create(baked.PageArea.Left + ((i - 1) * sourceWidth), baked.PageArea.Top, sourceWidth,
                baked.PageArea.Height);
            batch.Add(target!, page.Brush, source, Vector2.Transform(upperPoints[i - 1], matrix),
                Vector2.Transform(upperPoints[i], matrix), Vector2.Transform(lowerPoints[i], matrix),
                Vector2.Transform(lowerPoints[i - 1], matrix), color);
        }

        if (!isOnGpu)
        {
            batch.Flush(target!);
        }
    }

    /// <summary>
    /// Draws a picture stretched to a rectangle, as a nine-patch if it has a <see cref="Sprite.NinePatchEdges"/>.
    /// </summary>
    public void Draw(Sprite sprite, SKRect area, Tint tint = default)
    {
        var matrix = state.Matrix;
        area.Inflate(sprite.Overhang, sprite.Overhang);
        area = SnapToPixels(area, matrix);
        if (sprite.NinePatchEdges is { } edges)
        {
            DrawNinePatch(sprite, edges, area, matrix, tint);
        }
        else
        {
            DrawWhole(sprite, area, matrix, tint, isLaidOut: true);
        }
    }

    /// <summary>Fills a rectangle, whose corners can be round.</summary>
    public void Fill(SKRect area, SKColor color, float radius = 0)
    {
        paint.Color = color.WithAlpha(ToByte(color.Alpha / 255f * state.Alpha));
        if (paint.Color.Alpha > 0 && IsVisible(area, state.Matrix))
        {
            Canvas.DrawRoundRect(area, radius, radius, paint);
        }
    }

    /// <summary>Fills a sector of a circle.</summary>
    /// <param name="middle">The middle of the circle.</param>
    /// <param name="radius">The radius of the circle.</param>
    /// <param name="startDegrees">The angle at which the sector begins, in degrees clockwise from the top.</param>
    /// <param name="sweepDegrees">The angle of the sector, clockwise.</param>
    /// <param name="color">The colour.</param>
    public void FillSector(Vector2 middle, float radius, float startDegrees, float sweepDegrees, SKColor color)
    {
        paint.Color = color.WithAlpha(ToByte(color.Alpha / 255f * state.Alpha));
        var bounds = new SKRect(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius);
        if (paint.Color.Alpha > 0 && sweepDegrees > 0 && IsVisible(bounds, state.Matrix))
        {
            Canvas.DrawArc(bounds, startDegrees - 90, sweepDegrees, useCenter: true, paint);
        }
    }

    /// <summary>Draws a laid-out text with its upper left corner at a point.</summary>
    public void Draw(TextBlock text, float x, float y)
    {
        if (text.Text.Length == 0 || state.Alpha <= 0)
        {
            return;
        }

        var matrix = state.Matrix;
        if (IsInCanvasScale(matrix))
        {
            // The position is rounded to whole pixels like those of the pictures around the text, so that they move
            // together.
            x = (MathF.Round((x * matrix.M11) + matrix.M31) - matrix.M31) / matrix.M11;
            y = (MathF.Round((y * matrix.M22) + matrix.M32) - matrix.M32) / matrix.M22;
        }

        if (isOnGpu && FindCachedText(text) is { Page: { } page } cachedText)
        {
            var scale = cachedText.Scale;
            var destination = SKRect.Create(x + (cachedText.Corner.X / scale), y + (cachedText.Corner.Y / scale),
                cachedText.Bounds.Width / scale, cachedText.Bounds.Height / scale);
            batch.Add(target!, page.Brush, cachedText.Bounds, destination, matrix, SKColors.White.WithAlpha(ToByte(state.Alpha)));
        }
        else
        {
            text.Draw(Canvas, x, y, state.Alpha);
        }
    }

    /// <summary>
    /// Draws a short text that changes all the time, such as a number, from cached glyphs and without allocating
    /// memory.
    /// </summary>
    /// <param name="text">The text. Kerning and right-to-left writing are not supported.</param>
    /// <param name="style">The style.</param>
    /// <param name="x">The left edge, the middle or the right edge of the text, depending on the alignment.</param>
    /// <param name="y">The upper edge of the line.</param>
    /// <param name="align">The alignment.</param>
    public void DrawNumber(ReadOnlySpan<char> text, TextStyle style, float x, float y, TextAlign align = TextAlign.Left)
    {
        var scale = MathF.Sqrt(MathF.Abs(state.Matrix.GetDeterminant()));
        if (scale <= 0 || state.Alpha <= 0)
        {
            return;
        }

        var cache = GlyphCache.For(style, scale, canvasScale);
        x -= align switch
        {
            TextAlign.Center => cache.Measure(text) / 2,
            TextAlign.Right => cache.Measure(text),
            _ => 0,
        };

        // The position is rounded to whole pixels, which is sharp, unless the text grows or turns, as it would jitter.
        if (MathF.Abs(scale - cache.Scale) < 1e-4f * scale && state.Matrix is { M12: 0, M21: 0 } m)
        {
            x = (MathF.Round((x * m.M11) + m.M31) - m.M31) / m.M11;
            y = (MathF.Round((y * m.M22) + m.M32) - m.M32) / m.M22;
        }

        var color = SKColors.White.WithAlpha(ToByte(state.Alpha));
        for (var pass = 0; pass < 2; pass++)
        {
            var left = x - cache.Margin;
            foreach (var character in text)
            {
                var glyph = cache[character];
                if (glyph.Page is null)
                {
                    pictures.Atlas.Place(glyph, cache.Render(glyph, pictures.Atlas.ColorType));
                }

                glyph.LastNeededFrame = pictures.Atlas.Frame;
                var source = pass == 0 ? glyph.Outline : glyph.Fill;
                if (!source.IsEmpty)
                {
                    var destination = SKRect.Create(left, y - cache.Margin, source.Width / cache.Scale, source.Height / cache.Scale);
                    DrawPart(glyph.Page!, source, destination, state.Matrix, color, default);
                }

                left += glyph.Advance;
            }
        }
    }

    // Returns the widths of two opposite edges of a nine-patch in whole pixels. In a small window both are rounded
    // down, so that something is left between them to be stretched.
    private static (float First, float Last) RoundEdgeWidths(float first, float last, float length) =>
        MathF.Round(first) + MathF.Round(last) < length
            ? (MathF.Round(first), MathF.Round(last))
            : (MathF.Floor(first), MathF.Floor(last));

    // Returns the position of one of the four lines that divide a nine-patch.
    private static float GetNinePatchLine(float start, float end, float first, float last, int index) => index switch
    {
        0 => start,
        1 => start + first,
        2 => end - last,
        _ => end,
    };

    private static SKPaint MakeErasePaint()
    {
        using var shader = SKShader.CreateLinearGradient(
            SKPoint.Empty, new SKPoint(0, 1), [SKColors.Black, SKColors.Black.WithAlpha(0)], SKShaderTileMode.Clamp);
        return new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstOut };
    }

    private static byte ToByte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);

    private static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    // Returns the larger of the horizontal and the vertical scale. A difference of less than a pixel is only rounding.
    private static float LargerScale(float horizontal, float vertical, float height) =>
        MathF.Abs(horizontal - vertical) * height < 1 ? horizontal : MathF.Max(horizontal, vertical);

    private static float LengthOf(float x, float y) => MathF.Sqrt((x * x) + (y * y));

    /// <summary>Draws a whole picture.</summary>
    /// <param name="sprite">The picture.</param>
    /// <param name="area">The rectangle that it covers.</param>
    /// <param name="matrix">Converts the space of that rectangle to the pixels of the target.</param>
    /// <param name="tint">Changes the colours.</param>
    /// <param name="scale">The scale for which to bake it, or 0 for that in which it is drawn.</param>
    /// <param name="isLaidOut">Whether the rectangle is in units of the canvas. Its scale without animations is then
    /// known.</param>
    private void DrawWhole(Sprite sprite, in SKRect area, in Matrix3x2 matrix, Tint tint, float scale = 0,
        bool isLaidOut = false)
    {
        var box = sprite.Box;
        if (!IsVisible(area, matrix) || GetColor(tint) is not { Alpha: > 0 } color)
        {
            return;
        }

        float x = area.Width / box.Width, y = area.Height / box.Height;
        scale = scale > 0 ? scale : LargerScale(LengthOf(matrix.M11, matrix.M12) * x, LengthOf(matrix.M21, matrix.M22) * y, box.Height);
        if (pictures.SpriteCache.Find(sprite, scale, isLaidOut ? canvasScale * LargerScale(x, y, box.Height) : 0) is
            { Page: { } page } baked)
        {
            var destination = SKRect.Create(area.Left + ((baked.Area.Left - box.Left) * x),
                area.Top + ((baked.Area.Top - box.Top) * y), baked.Area.Width * x, baked.Area.Height * y);
            DrawPart(page, baked.PageArea, destination, matrix, color, tint, sprite.Taper);
        }
    }

    private void DrawNinePatch(Sprite sprite, in SKRect edges, in SKRect area, in Matrix3x2 matrix, Tint tint)
    {
        if (!IsVisible(area, matrix) || GetColor(tint) is not { Alpha: > 0 } color ||
            pictures.SpriteCache.Find(sprite, LengthOf(matrix.M11, matrix.M12), canvasScale) is not { Page: { } page } baked)
        {
            return;
        }

        // The edges are whole pixels of the baked picture, which keeps them sharp. If the rectangle is too small for
        // them, all of them shrink by the same factor.
        var (left, right) = RoundEdgeWidths(edges.Left * baked.Scale, edges.Right * baked.Scale, baked.PageArea.Width);
        var (top, bottom) = RoundEdgeWidths(edges.Top * baked.Scale, edges.Bottom * baked.Scale, baked.PageArea.Height);
        var unitsPerPixel = Math.Min(1 / baked.Scale,
            Math.Min(area.Width / Math.Max(left + right, 1), area.Height / Math.Max(top + bottom, 1)));
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var destination = new SKRect(
                    GetNinePatchLine(area.Left, area.Right, left * unitsPerPixel, right * unitsPerPixel, column),
                    GetNinePatchLine(area.Top, area.Bottom, top * unitsPerPixel, bottom * unitsPerPixel, row),
                    GetNinePatchLine(area.Left, area.Right, left * unitsPerPixel, right * unitsPerPixel, column + 1),
                    GetNinePatchLine(area.Top, area.Bottom, top * unitsPerPixel, bottom * unitsPerPixel, row + 1));
                if (destination is { Width: > 0, Height: > 0 })
                {
                    var source = new SKRect(
                        GetNinePatchLine(baked.PageArea.Left, baked.PageArea.Right, left, right, column),
                        GetNinePatchLine(baked.PageArea.Top, baked.PageArea.Bottom, top, bottom, row),
                        GetNinePatchLine(baked.PageArea.Left, baked.PageArea.Right, left, right, column + 1),
                        GetNinePatchLine(baked.PageArea.Top, baked.PageArea.Bottom, top, bottom, row + 1));
                    DrawPart(page, source, destination, matrix, color, tint);
                }
            }
        }
    }

    private void DrawPart(AtlasPage page, in SKRect source, in SKRect destination, in Matrix3x2 matrix, SKColor color, Tint tint,
        float taper = 0)
    {
        if (isOnGpu)
        {
            var brush = source.Width * source.Height > LargePicturePixels && IsPixelAligned(source, destination, matrix)
                ? page.PixelAlignedBrush
                : page.Brush;
            var filter = tint is { Flash: > 0 } or { Haze: > 0 } ? GetFilter(SKColors.White, tint) : null;
            batch.Add(target!, brush, source, destination, matrix, color, filter, taper);
        }
        else
        {
            DrawImage(page.Image, source, destination, matrix, color, tint);
        }
    }

    /// <summary>Whether the picture is drawn pixel for pixel, without scaling or rotation.</summary>
    private static bool IsPixelAligned(in SKRect source, in SKRect destination, in Matrix3x2 m)
    {
        const float tolerance = 0.02f;
        float x = (destination.Left * m.M11) + m.M31, y = (destination.Top * m.M22) + m.M32;
        return m is { M12: 0, M21: 0 } && MathF.Abs((destination.Width * m.M11) - source.Width) < tolerance &&
               MathF.Abs((destination.Height * m.M22) - source.Height) < tolerance && MathF.Abs(x - MathF.Round(x)) < tolerance &&
               MathF.Abs(y - MathF.Round(y)) < tolerance;
    }

    // On a canvas in memory, single images are faster than triangles.
    private void DrawImage(SKImage image, in SKRect source, in SKRect destination, in Matrix3x2 matrix, SKColor color, Tint tint)
    {
        imagePaint.Color = SKColors.White.WithAlpha(color.Alpha);
        imagePaint.ColorFilter = color.WithAlpha(255) != SKColors.White || tint is { Flash: > 0 } or { Haze: > 0 }
            ? GetFilter(color, tint)
            : null;
        target!.SetMatrix(ToSkia(matrix));
        target.DrawImage(image, source, destination, SmoothSampling, imagePaint);
    }

    // Rounds an area to whole pixels if it is neither rotated nor scaled, so that the interface is sharp and moves as
    // one.
    private SKRect SnapToPixels(SKRect area, in Matrix3x2 m)
    {
        if (!IsInCanvasScale(m))
        {
            return area;
        }

        return new SKRect(
            (MathF.Round((area.Left * canvasScale) + m.M31) - m.M31) / canvasScale,
            (MathF.Round((area.Top * canvasScale) + m.M32) - m.M32) / canvasScale,
            (MathF.Round((area.Right * canvasScale) + m.M31) - m.M31) / canvasScale,
            (MathF.Round((area.Bottom * canvasScale) + m.M32) - m.M32) / canvasScale);
    }

    private bool IsInCanvasScale(in Matrix3x2 m) => m is { M12: 0, M21: 0 } && m.M11 == canvasScale && m.M22 == canvasScale;

    // Returns the cached pixels of a text. A new text has none yet, because one that changes all the time isn't worth
    // rasterising.
    private CachedText FindCachedText(TextBlock text)
    {
        var atlas = pictures.Atlas;
        var cachedText = text.Cached ??= new CachedText();
        var drawnScale = MathF.Sqrt(MathF.Abs(state.Matrix.GetDeterminant()));
        cachedText.MarkDrawn(drawnScale, atlas.Frame);
        if (renderedTextCount == MaxRenderedTexts || !cachedText.NeedsRendering(pictures.SpriteCache.WaitsForAllPictures))
        {
            return cachedText;
        }

        // A text that grows or shrinks will most likely come to rest at its normal size.
        var scale = cachedText.IsResting || pictures.SpriteCache.WaitsForAllPictures ? drawnScale : canvasScale;
        if (text.Render(scale, atlas.ColorType, out var corner) is not { } pixels)
        {
            return cachedText;
        }

        renderedTextCount++;
        if (cachedText.Page is not null)
        {
            // The old pixels may be in this frame's batch already, so they stay where they are.
            text.Cached = cachedText = new CachedText();
            cachedText.MarkDrawn(drawnScale, atlas.Frame);
        }

        cachedText.Scale = scale;
        cachedText.Corner = corner;
        atlas.Place(cachedText, pixels);
        return cachedText;
    }

    private SKColor GetColor(Tint tint) => tint.Color.WithAlpha(ToByte(tint.Color.Alpha / 255f * state.Alpha));

    private bool IsVisible(in SKRect area, in Matrix3x2 m)
    {
        float halfWidth = area.Width / 2, halfHeight = area.Height / 2;
        var middle = Vector2.Transform(new Vector2(area.Left + halfWidth, area.Top + halfHeight), m);
        var halfExtentX = MathF.Abs(halfWidth * m.M11) + MathF.Abs(halfHeight * m.M21);
        var halfExtentY = MathF.Abs(halfWidth * m.M12) + MathF.Abs(halfHeight * m.M22);
        return middle.X + halfExtentX > state.Clip.Left && middle.X - halfExtentX < state.Clip.Right &&
               middle.Y + halfExtentY > state.Clip.Top && middle.Y - halfExtentY < state.Clip.Bottom;
    }

    // Returns a filter that multiplies by a colour, and applies flash and haze. These two are rounded to 16 steps, so
    // that few filters are needed.
    private SKColorFilter GetFilter(SKColor color, Tint tint)
    {
        var flash = MathF.Ceiling(Math.Clamp(tint.Flash, 0, 1) * 16) / 16;
        var haze = MathF.Ceiling(Math.Clamp(tint.Haze, 0, 1) * 16) / 16;
        var key = new Tint(color.WithAlpha(255), flash) { Haze = haze };
        if (!filters.TryGetValue(key, out var filter))
        {
            if (filters.Count == 256)
            {
                filters.Clear();
            }

            // The flash adds light in proportion to the brightness of a pixel, so that outlines stay dark.
            const float flashStrength = 2.2f, flashOffset = -0.3f;
            var unhazedShare = 1 - haze;
            var flashGain = flashStrength * flash * unhazedShare;
            var (red, green, blue) = (0.45f * flashGain, 0.45f * flashGain, 0.25f * flashGain);
            var ownColorFactor = (1 - flash) * unhazedShare / 255;
            var brightnessOffset = flashOffset * flash * unhazedShare;
            filter = filters[key] = SKColorFilter.CreateColorMatrix(
            [
                (color.Red * ownColorFactor) + red, green, blue, 0, brightnessOffset + (haze * HazeColor.Red / 255),
                red, (color.Green * ownColorFactor) + green, blue, 0, brightnessOffset + (haze * HazeColor.Green / 255),
                red, green, (color.Blue * ownColorFactor) + blue, 0, brightnessOffset + (haze * HazeColor.Blue / 255),
                0, 0, 0, 1, 0,
            ]);
        }

        return filter;
    }

    private struct State
    {
        public Matrix3x2 Matrix;
        public float Alpha;
        public SKRectI Clip;

        /// <summary>Whether the push also saved the state of the Skia canvas, which the pop has to restore.</summary>
        public bool HasSavedCanvas;
    }
}
