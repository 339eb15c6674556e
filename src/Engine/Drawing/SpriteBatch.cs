using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Gathers pictures that lie on one page and hands them to the graphics card together.</summary>
internal sealed unsafe partial class SpriteBatch
{
    private const int MaxSprites = 2048;
    private static readonly ushort[] Corners = MakeCorners();

    private readonly Vector2[] places = new Vector2[MaxSprites * 4];
    private readonly Vector2[] pixels = new Vector2[MaxSprites * 4];
    private readonly uint[] colors = new uint[MaxSprites * 4];
    private int count;
    private SKPaint? brush;
    private SKColorFilter? filter;

    /// <summary>Adds a picture; those before it are drawn first if they need another brush.</summary>
    /// <param name="canvas">Where the batch will be drawn.</param>
    /// <param name="with">The brush that has the picture's page.</param>
    /// <param name="from">Where it lies on the page.</param>
    /// <param name="to">What it covers in its own space.</param>
    /// <param name="matrix">From there to the pixels of the canvas.</param>
    /// <param name="color">Multiplies it.</param>
    /// <param name="through">Changes its colours further, if given.</param>
    /// <param name="cut">The part of its width that is cut off at both ends of the lower edge; less further up.</param>
    public void Add(SKCanvas canvas, SKPaint with, in SKRect from, in SKRect to, in Matrix3x2 matrix, SKColor color,
        SKColorFilter? through = null, float cut = 0) => Add(canvas, with, from,
        Vector2.Transform(new Vector2(to.Left, to.Top), matrix),
        Vector2.Transform(new Vector2(to.Right, to.Top), matrix),
        Vector2.Transform(new Vector2(to.Right - (cut * to.Width), to.Bottom), matrix),
        Vector2.Transform(new Vector2(to.Left + (cut * to.Width), to.Bottom), matrix), color, through, cut);

    /// <summary>Adds a picture whose corners lie anywhere, from the upper left on clockwise.</summary>
    public void Add(SKCanvas canvas, SKPaint with, in SKRect from, Vector2 first, Vector2 second, Vector2 third,
        Vector2 fourth, SKColor color, SKColorFilter? through = null, float cut = 0)
    {
        if (with != brush || through != filter || count == MaxSprites)
        {
            Flush(canvas);
            brush = with;
            filter = through;
        }

        var start = count++ * 4;
        var place = places.AsSpan(start, 4);
        place[0] = first;
        place[1] = second;
        place[2] = third;
        place[3] = fourth;
        var pixel = pixels.AsSpan(start, 4);
        pixel[0] = new Vector2(from.Left, from.Top);
        pixel[1] = new Vector2(from.Right, from.Top);
        pixel[2] = new Vector2(from.Right - (cut * from.Width), from.Bottom);
        pixel[3] = new Vector2(from.Left + (cut * from.Width), from.Bottom);
        colors.AsSpan(start, 4).Fill((uint)color);
    }

    /// <summary>Draws what has been gathered.</summary>
    public void Flush(SKCanvas canvas)
    {
        if (count == 0)
        {
            return;
        }

        // SkiaSharp's own method needs arrays of the exact length, and allocates in each frame.
        canvas.ResetMatrix();
        brush!.ColorFilter = filter;

        // Mostly all colours are white, and are left out: multiplying by them would cost a tenth more.
        var isPlain = !colors.AsSpan(0, count * 4).ContainsAnyExcept((uint)SKColors.White);
        fixed (Vector2* place = places, pixel = pixels)
        fixed (uint* color = colors)
        fixed (ushort* corner = Corners)
        {
            var vertices = sk_vertices_make_copy(0, count * 4, place, pixel, isPlain ? null : color, count * 6, corner);
            sk_canvas_draw_vertices(canvas.Handle, vertices, (int)SKBlendMode.Modulate, brush.Handle);
            sk_vertices_unref(vertices);
        }

        count = 0;
    }

    private static ushort[] MakeCorners()
    {
        var corners = new ushort[MaxSprites * 6];
        ReadOnlySpan<ushort> two = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < corners.Length; i++)
        {
            corners[i] = (ushort)((i / 6 * 4) + two[i % 6]);
        }

        return corners;
    }

    [LibraryImport("libSkiaSharp")]
    private static partial nint sk_vertices_make_copy(int mode, int vertexCount, Vector2* positions, Vector2* texs,
        uint* colors, int indexCount, ushort* indices);

    [LibraryImport("libSkiaSharp")]
    private static partial void sk_canvas_draw_vertices(nint canvas, nint vertices, int blendMode, nint paint);

    [LibraryImport("libSkiaSharp")]
    private static partial void sk_vertices_unref(nint vertices);
}
