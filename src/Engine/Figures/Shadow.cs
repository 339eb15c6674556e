using System.Numerics;

namespace Engine;

/// <summary>The soft ellipse under an actor. It stays on the ground while the figure hops.</summary>
internal sealed class Shadow : Visual
{
    private const float Width = 0.6f;
    private const float Flatness = 0.26f;
    private const float Size = 100;
    private const float FadesOver = 700;
    private readonly Figure figure;
    private Sprite? ellipse;

    public Shadow(Figure figure)
    {
        this.figure = figure;
        Layer = WorldLayer.Shadows;
    }

    public override void Draw(Painter painter)
    {
        ellipse ??= painter.Pictures.Get("shadow");
        if (ellipse is null)
        {
            return;
        }

        var shift = figure.Shift;
        var near = 1 - Math.Clamp(-shift.Y / FadesOver, 0, 0.6f);
        var width = figure.Size.Width * Width * near / Figure.PerUnit / Size;
        painter.PushAlpha(near * figure.Alpha);
        painter.Draw(ellipse, Matrix3x2.CreateScale(width, width * Flatness) *
                              Matrix3x2.CreateTranslation(shift.X / Figure.PerUnit, 0));
        painter.PopAlpha();
    }
}
