using System.Numerics;

namespace Engine;

/// <summary>An animated figure, whose drawing is as large as fits into the node and lies at its lower edge.</summary>
public class FigureView : Node, IUpdate
{
    // Shadows are wider than in a battle, as figures are larger here and stand on plain colours.
    private const float ShadowWidening = 1.35f;

    private string key;
    private Figure? figure;
    private Shadow? shadow;

    public FigureView(string key = "") => this.key = key;

    /// <summary>The key of the drawing, such as heroes/hero_101, or empty. The figure starts with "idle".</summary>
    public string Key
    {
        get => key;
        set
        {
            if (key != value)
            {
                key = value;
                figure = null;
                shadow = null;
                Invalidate();
            }
        }
    }

    /// <summary>The figure itself, for playing motions, changing skins or giving it things to hold.</summary>
    public Figure? Figure
    {
        get
        {
            if (figure is null && key.Length > 0)
            {
                figure = new Figure(key);
                if (figure.Has("idle"))
                {
                    figure.Play("idle", loop: true);
                }
            }

            return figure;
        }
    }

    /// <summary>A factor that enlarges the figure around its ground point, also beyond this node.</summary>
    public float Magnification { get; set; } = 1;

    /// <summary>Whether the figure throws a shadow on the ground.</summary>
    public bool HasShadow { get; init; }

    public void Update() => Figure?.Advance(Clock.RealDelta);

    protected override void Disabled() => figure?.StopAdvancing();

    protected override Vector2 MeasureContent(Vector2 room) => Figure is { } shownFigure
        ? new Vector2(shownFigure.Box.Width, shownFigure.Box.Height) * FindScale(room, shownFigure)
        : Vector2.Zero;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (Figure is not { } shownFigure)
        {
            return;
        }

        var contentArea = ContentArea;
        var fittingScale = FindScale(new Vector2(contentArea.Width, contentArea.Height), shownFigure);
        var scale = fittingScale * Magnification;
        painter.Push(new Matrix3x2(scale, 0, 0, scale, contentArea.MidX, contentArea.Bottom - (shownFigure.Box.Bottom * fittingScale)));
        if (HasShadow)
        {
            (shadow ??= new Shadow(shownFigure)).Draw(painter, 1, ShadowWidening);
        }

        shownFigure.Draw(painter);
        painter.Pop();
    }

    private static float FindScale(Vector2 room, Figure shownFigure)
    {
        var scale = Math.Min(room.X / shownFigure.Box.Width, room.Y / shownFigure.Box.Height);
        return float.IsFinite(scale) ? scale : 1;
    }
}
