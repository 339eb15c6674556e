using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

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
        ellipse ??= Cut();
        var shift = figure.Shift;
        var near = 1 - Math.Clamp(-shift.Y / FadesOver, 0, 0.6f);
        var width = figure.Size.Width * Width * near / Figure.PerUnit / Size;
        painter.PushAlpha(near * figure.Alpha);
        painter.Draw(ellipse, Matrix3x2.CreateScale(width, width * Flatness) *
                              Matrix3x2.CreateTranslation(shift.X / Figure.PerUnit, 0));
        painter.PopAlpha();
    }

    private static Sprite Cut()
    {
        var oval = new XElement("ellipse", new XAttribute("rx", Size / 2), new XAttribute("ry", Size / 2),
            new XAttribute("fill", "#24163A"), new XAttribute("opacity", 0.32));
        var drawing = new Drawing("shadow", new XElement("svg", oval), SKRect.Empty);
        return Game.Current.Pictures.Cut(drawing, "shadow", [oval]);
    }
}
