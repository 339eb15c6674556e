using System.Numerics;

namespace Engine;

/// <summary>
/// Draws one part of a figure apart from the rest, so that a big boss can stand behind the hero and reach in front of
/// him.
/// </summary>
public sealed class FigurePartVisual(Figure figure, string part) : Visual
{
    private readonly int partIndex = figure.Data.Find(part);

    public override void Draw(Painter painter)
    {
        painter.Push(Matrix3x2.CreateScale(1 / Figure.UnitsPerWorldUnit));
        figure.DrawPart(painter, partIndex);
        painter.Pop();
    }

    protected override void Enabled() => figure.Hide(part);

    protected override void Disabled() => figure.Hide(part, isHidden: false);
}
