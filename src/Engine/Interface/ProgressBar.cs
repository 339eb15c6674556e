using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum BarStyle { Green, Gold, Blue, Red }

/// <summary>A progress bar that fills from the left. Children, such as a text, are centred in it.</summary>
public class ProgressBar : Box
{
    private const float Edge = 4;
    private const float GlideTime = 0.35f;

    private static readonly string[] Pictures = ["ui/bar_green", "ui/bar_gold", "ui/bar_blue", "ui/bar_red"];

    private Sprite? filling;
    private BarStyle style;
    private float value;
    private float from;
    private float elapsed = GlideTime;

    public ProgressBar(BarStyle style = BarStyle.Green)
    {
        this.style = style;
        Align = Anchor.Middle;
        Background = "ui/bar_back";
        Height = 30;
        MinWidth = 60;
    }

    public BarStyle Style
    {
        get => style;
        set
        {
            style = value;
            filling = null;
        }
    }

    /// <summary>How full the bar is, from 0 to 1. Setting it shows the new value at once.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = Clean(value);
            elapsed = GlideTime;
        }
    }

    /// <summary>The value that is shown now, which differs during the animation of <see cref="GlideTo"/>.</summary>
    private float Shown
    {
        get
        {
            var rest = 1 - Math.Min(elapsed / GlideTime, 1);
            return value + ((from - value) * rest * rest * rest);
        }
    }

    /// <summary>Sets the value, and animates the bar from the old one.</summary>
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

    protected internal override void FinishAnimation() => elapsed = GlideTime;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        filling ??= Game.Pictures.Get(Pictures[(int)style]);
        var shown = Shown;
        if (filling is null || shown <= 0)
        {
            return;
        }

        // The filling is at least as wide as it is high, because its ends are round.
        var inside = new Vector2(Extent.X - (2 * Edge), Extent.Y - (2 * Edge));
        painter.Draw(filling, SKRect.Create(Edge, Edge, Math.Max(inside.Y, inside.X * shown), inside.Y));
    }

    private static float Clean(float value) => float.IsFinite(value) ? Math.Clamp(value, 0, 1) : value > 0 ? 1 : 0;
}
