using System.Numerics;

namespace Engine;

/// <summary>The soft ellipse under a figure, which stays on the ground while the figure jumps.</summary>
internal sealed class Shadow : Visual
{
    // The width of the shadow as a share of the figure's, and its height as a share of its width.
    private const float WidthShare = 0.6f;
    private const float HeightShare = 0.26f;

    // The width of the picture, in its own units.
    private const float PictureWidth = 100;

    // The height of a jump at which the shadow would vanish, in canvas units.
    private const float VanishingHeight = 700;
    private readonly Figure figure;
    private Sprite? ellipse;

    public Shadow(Figure figure)
    {
        this.figure = figure;
        Layer = WorldLayer.Shadows;
    }

    public override void Draw(Painter painter) => Draw(painter, Figure.UnitsPerWorldUnit);

    /// <summary>Draws the shadow with the ground point at the painter's origin.</summary>
    /// <param name="painter">The painter.</param>
    /// <param name="figureUnitsPerUnit">The units of the figure's canvas that are one unit of the painter.</param>
    /// <param name="widening">A factor by which the shadow is wider than in a battle.</param>
    public void Draw(Painter painter, float figureUnitsPerUnit, float widening = 1)
    {
        ellipse ??= painter.Pictures.Get("shadow");
        if (ellipse is null)
        {
            return;
        }

        var poseOffset = figure.PoseOffset;
        var heightFactor = 1 - Math.Clamp(-poseOffset.Y / VanishingHeight, 0, 0.6f);
        var width = figure.Size.Width * WidthShare * widening * heightFactor / figureUnitsPerUnit / PictureWidth;
        painter.PushAlpha(heightFactor * figure.Alpha);
        painter.Draw(ellipse, Matrix3x2.CreateScale(width, width * HeightShare) *
                              Matrix3x2.CreateTranslation(poseOffset.X / figureUnitsPerUnit, 0));
        painter.PopAlpha();
    }
}
