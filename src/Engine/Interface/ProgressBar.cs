using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum BarLook { Green, Gold, Blue, Red }

/// <summary>A bar that fills from the left. Give it a text as a child to have it in the middle.</summary>
public class ProgressBar : Box
{
    private const float Edge = 4;
    private const float GlideTime = 0.35f;

    private static readonly string[] Pictures = ["ui/bar_green", "ui/bar_gold", "ui/bar_blue", "ui/bar_red"];

    private Sprite? filling;
    private BarLook look;
    private float value;
    private float from;
    private float elapsed = GlideTime;

    public ProgressBar(BarLook look = BarLook.Green)
    {
        this.look = look;
        Align = Anchor.Middle;
        Background = "ui/bar_back";
        Height = 30;
        MinWidth = 60;
    }

    public BarLook Look
    {
        get => look;
        set
        {
            look = value;
            filling = null;
        }
    }

    /// <summary>How full it is, from 0 to 1. It shows that at once.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = Clean(value);
            elapsed = GlideTime;
        }
    }

    /// <summary>What it shows while it glides to its value.</summary>
    private float Shown
    {
        get
        {
            var rest = 1 - Math.Min(elapsed / GlideTime, 1);
            return value + ((from - value) * rest * rest * rest);
        }
    }

    /// <summary>Fills or empties it to a value before the player's eyes.</summary>
    public void GlideTo(float newValue)
    {
        from = Shown;
        value = Clean(newValue);
        elapsed = 0;
        Game.Interface.Animate(this);
    }

    protected internal override bool Tick(float seconds)
    {
        elapsed += seconds;
        return elapsed < GlideTime;
    }

    protected internal override void Rest() => elapsed = GlideTime;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        filling ??= Game.Pictures.Get(Pictures[(int)look]);
        var shown = Shown;
        if (filling is null || shown <= 0)
        {
            return;
        }

        // Never narrower than it is high: its ends are round.
        var inside = new Vector2(Extent.X - (2 * Edge), Extent.Y - (2 * Edge));
        painter.Draw(filling, SKRect.Create(Edge, Edge, Math.Max(inside.Y, inside.X * shown), inside.Y));
    }

    private static float Clean(float value) => float.IsFinite(value) ? Math.Clamp(value, 0, 1) : value > 0 ? 1 : 0;
}
