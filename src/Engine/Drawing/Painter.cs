using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws one frame: pictures in batches, text, and plain shapes, under a stack of places, opacities and clips.</summary>
public sealed class Painter
{
    /// <summary>The canvas below, placed like the painter. What was batched so far is drawn first. For rare own shapes.</summary>
    public SKCanvas Canvas => throw new NotImplementedException();

    /// <summary>From the present space to the pixels of the target.</summary>
    public Matrix3x2 Matrix => throw new NotImplementedException();

    /// <summary>The product of all opacities in force.</summary>
    public float Alpha => throw new NotImplementedException();

    /// <summary>Draws all that follows, until the matching pop, in the space that this matrix leads out of.</summary>
    public void Push(in Matrix3x2 place) => throw new NotImplementedException();

    public void Pop() => throw new NotImplementedException();

    public void PushAlpha(float alpha) => throw new NotImplementedException();

    public void PopAlpha() => throw new NotImplementedException();

    public void PushClip(SKRect area, float radius = 0) => throw new NotImplementedException();

    public void PopClip() => throw new NotImplementedException();

    /// <summary>Draws a picture in its drawing's own units, placed by a matrix.</summary>
    public void Draw(Sprite sprite, in Matrix3x2 place, Tint tint = default) => throw new NotImplementedException();

    /// <summary>Draws a picture into a rectangle; one with slices keeps its edges.</summary>
    public void Draw(Sprite sprite, SKRect into, Tint tint = default) => throw new NotImplementedException();

    /// <summary>Fills a rectangle, with round corners if wanted.</summary>
    public void Fill(SKRect area, SKColor color, float radius = 0) => throw new NotImplementedException();

    /// <summary>Draws a laid-out text with its upper left corner at a point.</summary>
    public void Draw(TextBlock text, float x, float y) => throw new NotImplementedException();

    /// <summary>Draws a short text that changes all the time, such as a number, from ready glyphs: nothing is allocated.</summary>
    /// <param name="text">Digits, unit letters and signs.</param>
    /// <param name="style">Size, colours and outline.</param>
    /// <param name="x">The left edge, the middle or the right edge, as the alignment says.</param>
    /// <param name="y">The upper edge of the line.</param>
    /// <param name="align">Where x lies in the text.</param>
    public void DrawNumber(ReadOnlySpan<char> text, TextStyle style, float x, float y, TextAlign align = TextAlign.Left) =>
        throw new NotImplementedException();
}
