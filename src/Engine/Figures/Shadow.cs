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

    public override void Draw(Painter painter) => Draw(painter, Figure.UnitsPerWorldUnit);

    /// <summary>Draws it with the ground point at the painter's origin.</summary>
    /// <param name="painter">The painter.</param>
    /// <param name="perUnit">How many units of the figure's canvas are one of the painter's.</param>
    /// <param name="widening">How much wider it is than in a battle.</param>
    public void Draw(Painter painter, float perUnit, float widening = 1)
    {
        ellipse ??= painter.Pictures.Get("shadow");
        if (ellipse is null)
        {
            return;
        }

        var shift = figure.Shift;
        var near = 1 - Math.Clamp(-shift.Y / FadesOver, 0, 0.6f);
        var width = figure.Size.Width * Width * widening * near / perUnit / Size;
        painter.PushAlpha(near * figure.Alpha);
        painter.Draw(ellipse, Matrix3x2.CreateScale(width, width * Flatness) *
                              Matrix3x2.CreateTranslation(shift.X / perUnit, 0));
        painter.PopAlpha();
    }
}
