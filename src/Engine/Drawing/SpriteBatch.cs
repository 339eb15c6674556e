using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Collects successive pictures from the same page, and draws them with one call.</summary>
internal sealed unsafe partial class SpriteBatch
{
    private const int MaxSprites = 2048;
    private static readonly ushort[] Indices = MakeIndices();

    private readonly Vector2[] positions = new Vector2[MaxSprites * 4];
    private readonly Vector2[] texturePositions = new Vector2[MaxSprites * 4];
    private readonly uint[] colors = new uint[MaxSprites * 4];
    private int spriteCount;
    private SKPaint? brush;
    private SKColorFilter? filter;

    /// <summary>Adds a picture. If it needs another brush than the batch, the batch is drawn first.</summary>
    /// <param name="canvas">The canvas on which the batch is drawn.</param>
    /// <param name="newBrush">The brush of the picture's page.</param>
    /// <param name="source">The area of the picture on the page.</param>
    /// <param name="destination">The area that it covers in its own space.</param>
    /// <param name="matrix">Converts that space to the pixels of the canvas.</param>
    /// <param name="color">A colour by which the picture is multiplied.</param>
    /// <param name="newFilter">A filter that changes its colours further.</param>
    /// <param name="taper">The <see cref="Sprite.Taper"/> of the picture.</param>
    public void Add(SKCanvas canvas, SKPaint newBrush, in SKRect source, in SKRect destination, in Matrix3x2 matrix, SKColor color,
        SKColorFilter? newFilter = null, float taper = 0) => Add(canvas, newBrush, source,
        Vector2.Transform(new Vector2(destination.Left, destination.Top), matrix),
        Vector2.Transform(new Vector2(destination.Right, destination.Top), matrix),
        Vector2.Transform(new Vector2(destination.Right - (taper * destination.Width), destination.Bottom), matrix),
        Vector2.Transform(new Vector2(destination.Left + (taper * destination.Width), destination.Bottom), matrix),
        color, newFilter, taper);

    /// <summary>Adds a picture with any four corners on the canvas, clockwise from the upper left one.</summary>
    public void Add(SKCanvas canvas, SKPaint newBrush, in SKRect source, Vector2 topLeft, Vector2 topRight, Vector2 bottomRight,
        Vector2 bottomLeft, SKColor color, SKColorFilter? newFilter = null, float taper = 0)
    {
        if (newBrush != brush || newFilter != filter || spriteCount == MaxSprites)
        {
            Flush(canvas);
            brush = newBrush;
            filter = newFilter;
        }

        var firstVertex = spriteCount++ * 4;
        var position = positions.AsSpan(firstVertex, 4);
        position[0] = topLeft;
        position[1] = topRight;
        position[2] = bottomRight;
        position[3] = bottomLeft;
        var texturePosition = texturePositions.AsSpan(firstVertex, 4);
        texturePosition[0] = new Vector2(source.Left, source.Top);
        texturePosition[1] = new Vector2(source.Right, source.Top);
        texturePosition[2] = new Vector2(source.Right - (taper * source.Width), source.Bottom);
        texturePosition[3] = new Vector2(source.Left + (taper * source.Width), source.Bottom);
        colors.AsSpan(firstVertex, 4).Fill((uint)color);
    }

    /// <summary>Draws the collected pictures.</summary>
    public void Flush(SKCanvas canvas)
    {
        if (spriteCount == 0)
        {
            return;
        }

        // Skia is called directly, because SkiaSharp's method needs arrays of the exact length, and so new ones in each
        // frame.
        canvas.ResetMatrix();
        brush!.ColorFilter = filter;

        // If all colours are white, as in most batches, they are left out: multiplying by them takes a tenth more time.
        var isAllWhite = !colors.AsSpan(0, spriteCount * 4).ContainsAnyExcept((uint)SKColors.White);
        fixed (Vector2* position = positions, texturePosition = texturePositions)
        fixed (uint* color = colors)
        fixed (ushort* index = Indices)
        {
            var vertices = sk_vertices_make_copy(0, spriteCount * 4, position, texturePosition, isAllWhite ? null : color,
                spriteCount * 6, index);
            sk_canvas_draw_vertices(canvas.Handle, vertices, (int)SKBlendMode.Modulate, brush.Handle);
            sk_vertices_unref(vertices);
        }

        spriteCount = 0;
    }

    private static ushort[] MakeIndices()
    {
        var indices = new ushort[MaxSprites * 6];
        ReadOnlySpan<ushort> trianglesOfSprite = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
        {
            indices[i] = (ushort)((i / 6 * 4) + trianglesOfSprite[i % 6]);
        }

        return indices;
    }

    [LibraryImport("libSkiaSharp")]
    private static partial nint sk_vertices_make_copy(int mode, int vertexCount, Vector2* positions, Vector2* texs,
        uint* colors, int indexCount, ushort* indices);

    [LibraryImport("libSkiaSharp")]
    private static partial void sk_canvas_draw_vertices(nint canvas, nint vertices, int blendMode, nint paint);

    [LibraryImport("libSkiaSharp")]
    private static partial void sk_vertices_unref(nint vertices);
}
