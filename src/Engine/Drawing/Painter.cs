using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws one frame: pictures in batches, text, and plain shapes, under a stack of transforms, opacities and clips.
/// </summary>
public sealed class Painter(Pictures pictures)
{
    private const int LargePixels = 256 * 256;

    /// <summary>The most texts that are rasterised in one frame.</summary>
    private const int MaxRenderedTexts = 16;

    private static readonly SKColor HazeColor = new(0xFFDCE8FA);
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly Stack<State> states = new();
    private readonly SpriteBatch batch = new();
    private readonly Dictionary<Tint, SKColorFilter> filters = [];
    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly SKPaint image = new();
    private readonly SKPaint wiper = MakeWiper();
    private readonly SKRoundRect corners = new();
    private State now;
    private SKCanvas? target;
    private bool isOnGpu;
    private float baseScale;
    private int renderedTexts;

    /// <summary>
    /// The Skia canvas with the current transform, for shapes that the painter lacks. Draws what is batched first.
    /// </summary>
    public SKCanvas Canvas
    {
        get
        {
            var canvas = target ?? throw new InvalidOperationException("The painter draws only between Begin and End.");
            batch.Flush(canvas);
            canvas.SetMatrix(ToSkia(now.Matrix));
            return canvas;
        }
    }

    /// <summary>The current transform, to the pixels of the target.</summary>
    public Matrix3x2 Matrix => now.Matrix;

    /// <summary>The product of all opacities in force.</summary>
    public float Alpha => now.Alpha;

    /// <summary>The pictures it draws.</summary>
    public Pictures Pictures => pictures;

    /// <summary>How many pushes have not been popped yet.</summary>
    public int Depth => states.Count;

    /// <summary>Starts a frame.</summary>
    /// <param name="canvas">Where to draw.</param>
    /// <param name="context">The graphics context of the canvas, or none for one in memory.</param>
    /// <param name="scale">How many pixels one unit takes.</param>
    public void Begin(SKCanvas canvas, GRContext? context, float scale)
    {
        target = canvas;
        isOnGpu = context is not null;
        baseScale = scale;
        renderedTexts = 0;
        states.Clear();
        pictures.Atlas.Begin(context, scale);
        pictures.SpriteCache.Begin(scale);
        canvas.Save();
        var root = canvas.TotalMatrix;
        now = new State
        {
            Matrix = Matrix3x2.CreateScale(scale) *
                     new Matrix3x2(root.ScaleX, root.SkewY, root.SkewX, root.ScaleY, root.TransX, root.TransY),
            Alpha = 1,
            Clip = canvas.DeviceClipBounds,
        };
    }

    /// <summary>Ends the frame: draws what is batched, and restores the state of the canvas.</summary>
    public void End()
    {
        PopTo(0);
        Canvas.Restore();
        target = null;
    }

    /// <summary>Transforms all that is drawn until the matching pop.</summary>
    public void Push(in Matrix3x2 transform)
    {
        states.Push(now);
        now.OnCanvas = false;
        now.Matrix = transform * now.Matrix;
    }

    public void Pop()
    {
        if (now.OnCanvas)
        {
            Canvas.Restore();
        }

        now = states.Pop();
    }

    /// <summary>Pops until only so many pushes are left, after something failed between a push and its pop.</summary>
    public void PopTo(int depth)
    {
        while (states.Count > depth)
        {
            Pop();
        }
    }

    /// <summary>
    /// Makes each thing that is drawn until the matching pop more transparent. Lower ones shine through upper ones.
    /// </summary>
    public void PushAlpha(float alpha)
    {
        states.Push(now);
        now.OnCanvas = false;
        now.Alpha *= Math.Clamp(alpha, 0, 1);
    }

    public void PopAlpha() => Pop();

    /// <summary>
    /// Draws all until the matching pop into a layer, and blends that as one picture: nothing in it shines through.
    /// </summary>
    /// <param name="area">What it covers, in the present space.</param>
    /// <param name="alpha">The opacity of the whole.</param>
    public void PushGroup(SKRect area, float alpha)
    {
        var whole = Math.Clamp(alpha, 0, 1) * now.Alpha;
        if (whole is 0 or 1)
        {
            PushAlpha(alpha);
            return;
        }

        paint.Color = SKColors.White.WithAlpha(Byte(whole));
        Canvas.SaveLayer(area, paint);
        states.Push(now);
        now.OnCanvas = true;
        now.Alpha = 1;
    }

    public void PopGroup() => Pop();

    /// <summary>
    /// Draws all until the matching pop into a layer, so that <see cref="Erase"/> erases nothing below it.
    /// </summary>
    public void PushLayer(SKRect area)
    {
        Canvas.SaveLayer(area, null);
        states.Push(now);
        now.OnCanvas = true;
    }

    /// <summary>
    /// Erases a parallelogram of the current layer: fully at one edge, and ever less towards the opposite one.
    /// </summary>
    /// <param name="from">A corner at the edge that is fully erased.</param>
    /// <param name="along">That edge, from the corner to its other end.</param>
    /// <param name="inwards">From the corner to the opposite edge, where nothing is erased.</param>
    public void Erase(Vector2 from, Vector2 along, Vector2 inwards)
    {
        Push(new Matrix3x2(along.X, along.Y, inwards.X, inwards.Y, from.X, from.Y));
        Canvas.DrawRect(0, 0, 1, 1, wiper);
        Pop();
    }

    public void PushClip(SKRect area, float radius = 0)
    {
        var canvas = Canvas;
        canvas.Save();
        if (radius > 0)
        {
            corners.SetRect(area, radius, radius);
            canvas.ClipRoundRect(corners, antialias: true);
        }
        else
        {
            canvas.ClipRect(area);
        }

        states.Push(now);
        now.OnCanvas = true;
        now.Clip = canvas.DeviceClipBounds;
    }

    public void PopClip() => Pop();

    /// <summary>Draws a picture in its drawing's own units, placed by a matrix.</summary>
    /// <param name="sprite">The picture.</param>
    /// <param name="transform">From the drawing's units to the present space.</param>
    /// <param name="tint">How it is coloured.</param>
    /// <param name="isLively">Whether the matrix changes the size in each frame. The picture is then baked for the
    /// scale of the present space, and stretched.</param>
    public void Draw(Sprite sprite, in Matrix3x2 transform, Tint tint = default, bool isLively = false) => Put(sprite,
        sprite.Box, transform * now.Matrix, tint, isLively ? MathF.Sqrt(MathF.Abs(now.Matrix.GetDeterminant())) : 0);

    /// <summary>
    /// Bends a picture along a ribbon, from its left edge at the first points to its right edge at the last.
    /// </summary>
    /// <param name="sprite">The picture.</param>
    /// <param name="upper">Where its upper edge runs.</param>
    /// <param name="lower">Where its lower edge runs: as many points.</param>
    /// <param name="tint">How it is coloured.</param>
    public void Draw(Sprite sprite, ReadOnlySpan<Vector2> upper, ReadOnlySpan<Vector2> lower, Tint tint = default)
    {
        var matrix = now.Matrix;
        if (upper.Length < 2 || Color(tint) is not { Alpha: > 0 } color)
        {
            return;
        }

        // The resolution follows from the breadth alone, as the length is stretched anyway.
        var breadth = Vector2.Distance(upper[^1], lower[^1]) * Length(matrix.M11, matrix.M12);
        if (pictures.SpriteCache.Find(sprite, breadth / sprite.Box.Height) is not { Page: { } page } baked)
        {
            return;
        }

        var step = baked.From.Width / (upper.Length - 1);
        for (var i = 1; i < upper.Length; i++)
        {
            var from = SKRect.Create(baked.From.Left + ((i - 1) * step), baked.From.Top, step, baked.From.Height);
            batch.Add(target!, page.Brush, from, Vector2.Transform(upper[i - 1], matrix),
                Vector2.Transform(upper[i], matrix), Vector2.Transform(lower[i], matrix),
                Vector2.Transform(lower[i - 1], matrix), color);
        }

        if (!isOnGpu)
        {
            batch.Flush(target!);
        }
    }

    /// <summary>Draws a picture stretched over a rectangle, as a nine-patch if it has slices.</summary>
    public void Draw(Sprite sprite, SKRect into, Tint tint = default)
    {
        var matrix = now.Matrix;
        into.Inflate(sprite.Overhang, sprite.Overhang);
        into = OnPixels(into, matrix);
        if (sprite.Slice is { } edge)
        {
            Put(sprite, edge, into, matrix, tint);
        }
        else
        {
            Put(sprite, into, matrix, tint, isLaidOut: true);
        }
    }

    /// <summary>Fills a rectangle, with round corners if wanted.</summary>
    public void Fill(SKRect area, SKColor color, float radius = 0)
    {
        paint.Color = color.WithAlpha(Byte(color.Alpha / 255f * now.Alpha));
        if (paint.Color.Alpha > 0 && IsSeen(area, now.Matrix))
        {
            Canvas.DrawRoundRect(area, radius, radius, paint);
        }
    }

    /// <summary>Fills a sector of a circle.</summary>
    /// <param name="middle">The middle of the circle.</param>
    /// <param name="radius">Its radius.</param>
    /// <param name="from">Where the sector begins, in degrees clockwise from the top.</param>
    /// <param name="degrees">How far it reaches from there, clockwise.</param>
    /// <param name="color">Its colour.</param>
    public void FillSector(Vector2 middle, float radius, float from, float degrees, SKColor color)
    {
        paint.Color = color.WithAlpha(Byte(color.Alpha / 255f * now.Alpha));
        var circle = new SKRect(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius);
        if (paint.Color.Alpha > 0 && degrees > 0 && IsSeen(circle, now.Matrix))
        {
            Canvas.DrawArc(circle, from - 90, degrees, useCenter: true, paint);
        }
    }

    /// <summary>Draws a laid-out text with its upper left corner at a point.</summary>
    public void Draw(TextBlock text, float x, float y)
    {
        if (text.Text.Length == 0 || now.Alpha <= 0)
        {
            return;
        }

        var matrix = now.Matrix;
        if (IsPlain(matrix))
        {
            // Rounded to whole pixels like the pictures around the text, so that they move together.
            x = (MathF.Round((x * matrix.M11) + matrix.M31) - matrix.M31) / matrix.M11;
            y = (MathF.Round((y * matrix.M22) + matrix.M32) - matrix.M32) / matrix.M22;
        }

        if (isOnGpu && FindCachedText(text) is { Page: { } page } cached)
        {
            var scale = cached.Scale;
            var to = SKRect.Create(x + (cached.Corner.X / scale), y + (cached.Corner.Y / scale), cached.Bounds.Width / scale,
                cached.Bounds.Height / scale);
            batch.Add(target!, page.Brush, cached.Bounds, to, matrix, SKColors.White.WithAlpha(Byte(now.Alpha)));
        }
        else
        {
            text.Draw(Canvas, x, y, now.Alpha);
        }
    }

    /// <summary>
    /// Draws a short text that changes all the time, such as a number, from ready glyphs: nothing is allocated.
    /// </summary>
    /// <param name="text">Digits, unit letters and signs.</param>
    /// <param name="style">Size, colours and outline.</param>
    /// <param name="x">The left edge, the middle or the right edge, as the alignment says.</param>
    /// <param name="y">The upper edge of the line.</param>
    /// <param name="align">Where x lies in the text.</param>
    public void DrawNumber(ReadOnlySpan<char> text, TextStyle style, float x, float y, TextAlign align = TextAlign.Left)
    {
        var scale = MathF.Sqrt(MathF.Abs(now.Matrix.GetDeterminant()));
        if (scale <= 0 || now.Alpha <= 0)
        {
            return;
        }

        var cache = GlyphCache.For(style, scale, baseScale);
        x -= align switch
        {
            TextAlign.Center => cache.Measure(text) / 2,
            TextAlign.Right => cache.Measure(text),
            _ => 0,
        };

        // A text at rest is rounded to whole pixels, which is sharp. One that grows or turns isn't, as it would jitter.
        if (MathF.Abs(scale - cache.Scale) < 1e-4f * scale && now.Matrix is { M12: 0, M21: 0 } m)
        {
            x = (MathF.Round((x * m.M11) + m.M31) - m.M31) / m.M11;
            y = (MathF.Round((y * m.M22) + m.M32) - m.M32) / m.M22;
        }

        var color = SKColors.White.WithAlpha(Byte(now.Alpha));
        for (var fills = 0; fills < 2; fills++)
        {
            var pen = x - cache.Margin;
            foreach (var character in text)
            {
                var glyph = cache[character];
                if (glyph.Page is null)
                {
                    pictures.Atlas.Place(glyph, cache.Render(glyph, pictures.Atlas.Colors));
                }

                glyph.LastWanted = pictures.Atlas.Frame;
                var from = fills == 0 ? glyph.Outline : glyph.Fill;
                if (!from.IsEmpty)
                {
                    var to = SKRect.Create(pen, y - cache.Margin, from.Width / cache.Scale, from.Height / cache.Scale);
                    Put(glyph.Page!, from, to, now.Matrix, color, default(Tint));
                }

                pen += glyph.Advance;
            }
        }
    }

    // Returns the widths of two opposite edges in whole pixels. In a small window both are rounded down, so that
    // something is left between them to be stretched.
    private static (float First, float Last) Edges(float first, float last, float length) =>
        MathF.Round(first) + MathF.Round(last) < length
            ? (MathF.Round(first), MathF.Round(last))
            : (MathF.Floor(first), MathF.Floor(last));

    // Returns the position of one of the four lines that divide a nine-patch.
    private static float Line(float start, float end, float first, float last, int index) => index switch
    {
        0 => start,
        1 => start + first,
        2 => end - last,
        _ => end,
    };

    private static SKPaint MakeWiper()
    {
        using var shader = SKShader.CreateLinearGradient(
            SKPoint.Empty, new SKPoint(0, 1), [SKColors.Black, SKColors.Black.WithAlpha(0)], SKShaderTileMode.Clamp);
        return new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstOut };
    }

    private static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);

    private static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    // Returns the larger of the horizontal and the vertical scale. A difference of less than a pixel is only rounding.
    private static float Scale(float across, float down, float height) =>
        MathF.Abs(across - down) * height < 1 ? across : MathF.Max(across, down);

    private static float Length(float x, float y) => MathF.Sqrt((x * x) + (y * y));

    private void Put(Sprite sprite, in SKRect into, in Matrix3x2 matrix, Tint tint, float shown = 0,
        bool isLaidOut = false)
    {
        var box = sprite.Box;
        if (!IsSeen(into, matrix) || Color(tint) is not { Alpha: > 0 } color)
        {
            return;
        }

        float x = into.Width / box.Width, y = into.Height / box.Height;
        shown = shown > 0 ? shown : Scale(Length(matrix.M11, matrix.M12) * x, Length(matrix.M21, matrix.M22) * y, box.Height);
        if (pictures.SpriteCache.Find(sprite, shown, isLaidOut ? baseScale * Scale(x, y, box.Height) : 0) is { Page: { } page } baked)
        {
            var to = SKRect.Create(into.Left + ((baked.Area.Left - box.Left) * x),
                into.Top + ((baked.Area.Top - box.Top) * y), baked.Area.Width * x, baked.Area.Height * y);
            Put(page, baked.From, to, matrix, color, tint, sprite.Taper);
        }
    }

    private void Put(Sprite sprite, in SKRect edge, in SKRect into, in Matrix3x2 matrix, Tint tint)
    {
        if (!IsSeen(into, matrix) || Color(tint) is not { Alpha: > 0 } color ||
            pictures.SpriteCache.Find(sprite, Length(matrix.M11, matrix.M12), baseScale) is not { Page: { } page } baked)
        {
            return;
        }

        // The edges take whole pixels of the baked picture, which keeps them sharp. Where the rectangle is too small
        // for them, all shrink by the same factor.
        var (left, right) = Edges(edge.Left * baked.Scale, edge.Right * baked.Scale, baked.From.Width);
        var (top, bottom) = Edges(edge.Top * baked.Scale, edge.Bottom * baked.Scale, baked.From.Height);
        var unit = Math.Min(1 / baked.Scale,
            Math.Min(into.Width / Math.Max(left + right, 1), into.Height / Math.Max(top + bottom, 1)));
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var to = new SKRect(
                    Line(into.Left, into.Right, left * unit, right * unit, column),
                    Line(into.Top, into.Bottom, top * unit, bottom * unit, row),
                    Line(into.Left, into.Right, left * unit, right * unit, column + 1),
                    Line(into.Top, into.Bottom, top * unit, bottom * unit, row + 1));
                if (to is { Width: > 0, Height: > 0 })
                {
                    var from = new SKRect(
                        Line(baked.From.Left, baked.From.Right, left, right, column),
                        Line(baked.From.Top, baked.From.Bottom, top, bottom, row),
                        Line(baked.From.Left, baked.From.Right, left, right, column + 1),
                        Line(baked.From.Top, baked.From.Bottom, top, bottom, row + 1));
                    Put(page, from, to, matrix, color, tint);
                }
            }
        }
    }

    private void Put(AtlasPage page, in SKRect from, in SKRect to, in Matrix3x2 matrix, SKColor color, Tint tint, float cut = 0)
    {
        if (isOnGpu)
        {
            var brush = from.Width * from.Height > LargePixels && IsExact(from, to, matrix) ? page.ExactBrush : page.Brush;
            var filter = tint is { Flash: > 0 } or { Haze: > 0 } ? Filter(SKColors.White, tint) : null;
            batch.Add(target!, brush, from, to, matrix, color, filter, cut);
        }
        else
        {
            DrawImage(page.Image, from, to, matrix, color, tint);
        }
    }

    /// <summary>Whether the picture is drawn pixel for pixel, without scaling or rotation.</summary>
    private static bool IsExact(in SKRect from, in SKRect to, in Matrix3x2 m)
    {
        const float hair = 0.02f;
        float x = (to.Left * m.M11) + m.M31, y = (to.Top * m.M22) + m.M32;
        return m is { M12: 0, M21: 0 } && MathF.Abs((to.Width * m.M11) - from.Width) < hair &&
               MathF.Abs((to.Height * m.M22) - from.Height) < hair && MathF.Abs(x - MathF.Round(x)) < hair &&
               MathF.Abs(y - MathF.Round(y)) < hair;
    }

    // On a canvas in memory, single images are faster than triangles.
    private void DrawImage(SKImage from, in SKRect part, in SKRect to, in Matrix3x2 matrix, SKColor color, Tint tint)
    {
        image.Color = SKColors.White.WithAlpha(color.Alpha);
        image.ColorFilter = color.WithAlpha(255) != SKColors.White || tint is { Flash: > 0 } or { Haze: > 0 }
            ? Filter(color, tint)
            : null;
        target!.SetMatrix(ToSkia(matrix));
        target.DrawImage(from, part, to, Smooth, image);
    }

    // Rounds an area to whole pixels if it is neither turned nor scaled: the interface is sharp, and moves together.
    private SKRect OnPixels(SKRect area, in Matrix3x2 m)
    {
        if (!IsPlain(m))
        {
            return area;
        }

        return new SKRect(
            (MathF.Round((area.Left * baseScale) + m.M31) - m.M31) / baseScale,
            (MathF.Round((area.Top * baseScale) + m.M32) - m.M32) / baseScale,
            (MathF.Round((area.Right * baseScale) + m.M31) - m.M31) / baseScale,
            (MathF.Round((area.Bottom * baseScale) + m.M32) - m.M32) / baseScale);
    }

    private bool IsPlain(in Matrix3x2 m) => m is { M12: 0, M21: 0 } && m.M11 == baseScale && m.M22 == baseScale;

    // Returns the cached pixels of a text. They have no page yet while the text is new: one that changes all the time
    // isn't worth rasterising.
    private CachedText FindCachedText(TextBlock text)
    {
        var atlas = pictures.Atlas;
        var cached = text.Cached ??= new CachedText();
        var shown = MathF.Sqrt(MathF.Abs(now.Matrix.GetDeterminant()));
        cached.MarkDrawn(shown, atlas.Frame);
        if (renderedTexts == MaxRenderedTexts || !cached.IsDue(pictures.SpriteCache.WaitsForAll))
        {
            return cached;
        }

        // A text that grows or shrinks will most likely come to rest at its normal size.
        var scale = cached.IsResting || pictures.SpriteCache.WaitsForAll ? shown : baseScale;
        if (text.Render(scale, atlas.Colors, out var corner) is not { } pixels)
        {
            return cached;
        }

        renderedTexts++;
        if (cached.Page is not null)
        {
            // The old pixels may be in this frame's batch already, so they stay where they are.
            text.Cached = cached = new CachedText();
            cached.MarkDrawn(shown, atlas.Frame);
        }

        cached.Scale = scale;
        cached.Corner = corner;
        atlas.Place(cached, pixels);
        return cached;
    }

    private SKColor Color(Tint tint) => tint.Color.WithAlpha(Byte(tint.Color.Alpha / 255f * now.Alpha));

    private bool IsSeen(in SKRect area, in Matrix3x2 m)
    {
        float halfWidth = area.Width / 2, halfHeight = area.Height / 2;
        var middle = Vector2.Transform(new Vector2(area.Left + halfWidth, area.Top + halfHeight), m);
        var x = MathF.Abs(halfWidth * m.M11) + MathF.Abs(halfHeight * m.M21);
        var y = MathF.Abs(halfWidth * m.M12) + MathF.Abs(halfHeight * m.M22);
        return middle.X + x > now.Clip.Left && middle.X - x < now.Clip.Right && middle.Y + y > now.Clip.Top &&
               middle.Y - y < now.Clip.Bottom;
    }

    // Returns a filter that multiplies by a colour, and applies flash and haze. These are rounded to 16 steps, so that
    // few filters are needed.
    private SKColorFilter Filter(SKColor color, Tint tint)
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
            const float light = 2.2f, ink = -0.3f;
            var clear = 1 - haze;
            var (red, green, blue) = (0.45f * light * flash * clear, 0.45f * light * flash * clear, 0.25f * light * flash * clear);
            var keep = (1 - flash) * clear / 255;
            var dark = ink * flash * clear;
            filter = filters[key] = SKColorFilter.CreateColorMatrix(
            [
                (color.Red * keep) + red, green, blue, 0, dark + (haze * HazeColor.Red / 255),
                red, (color.Green * keep) + green, blue, 0, dark + (haze * HazeColor.Green / 255),
                red, green, (color.Blue * keep) + blue, 0, dark + (haze * HazeColor.Blue / 255),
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
        public bool OnCanvas;
    }
}
