using System.Numerics;

namespace Engine;

/// <summary>A living figure inside the interface, as large as its place allows, with its feet on the lower edge.</summary>
public class FigureView : Node, IUpdate
{
    // Figures are large here, and stand on plain colours.
    private const float ShadowWidening = 1.35f;

    private string key;
    private Figure? figure;
    private Shadow? shadow;

    public FigureView(string key = "") => this.key = key;

    /// <summary>The drawing, such as heroes/hero_101; empty for none. A new figure stands and breathes.</summary>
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

    /// <summary>The figure itself, to play motions, change skins or hold things.</summary>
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

    /// <summary>Enlarges it around the ground between its feet; it may then stand out of its place.</summary>
    public float Magnify { get; set; } = 1;

    /// <summary>Whether it stands on something, and throws a shadow there.</summary>
    public bool HasShadow { get; init; }

    public void Update() => Figure?.Advance(Clock.RealDelta);

    protected override void Disabled() => figure?.Halt();

    protected override Vector2 MeasureContent(Vector2 room) => Figure is { } shown
        ? new Vector2(shown.Box.Width, shown.Box.Height) * Fit(room, shown)
        : Vector2.Zero;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (Figure is not { } shown)
        {
            return;
        }

        var inside = Inside;
        var fit = Fit(new Vector2(inside.Width, inside.Height), shown);
        var scale = fit * Magnify;
        painter.Push(new Matrix3x2(scale, 0, 0, scale, inside.MidX, inside.Bottom - (shown.Box.Bottom * fit)));
        if (HasShadow)
        {
            (shadow ??= new Shadow(shown)).Draw(painter, 1, ShadowWidening);
        }

        shown.Draw(painter);
        painter.Pop();
    }

    private static float Fit(Vector2 room, Figure shown)
    {
        var fit = Math.Min(room.X / shown.Box.Width, room.Y / shown.Box.Height);
        return float.IsFinite(fit) ? fit : 1;
    }
}
