using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum BarStyle { Green, Gold, Blue, Red }

/// <summary>A progress bar that fills from the left. Children, such as a text, are centred in it.</summary>
public class ProgressBar : Box
{
    private const float EdgeWidth = 4;
    private const float GlideSeconds = 0.35f;

    private static readonly string[] FillingKeys = ["ui/bar_green", "ui/bar_gold", "ui/bar_blue", "ui/bar_red"];

    private Sprite? filling;
    private BarStyle style;
    private float value;
    private float glideStart;
    private float glideElapsed = GlideSeconds;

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
            this.value = Clamp(value);
            glideElapsed = GlideSeconds;
        }
    }

    /// <summary>The value that is shown now, which differs during the animation of <see cref="GlideTo"/>.</summary>
    private float ShownValue
    {
        get
        {
            var remainingShare = 1 - Math.Min(glideElapsed / GlideSeconds, 1);
            return value + ((glideStart - value) * remainingShare * remainingShare * remainingShare);
        }
    }

    /// <summary>Sets the value, and animates the bar from the old one.</summary>
    public void GlideTo(float newValue)
    {
        glideStart = ShownValue;
        value = Clamp(newValue);
        glideElapsed = 0;
        Game.Interface.Animate(this);
    }

    protected internal override bool Tick(float seconds)
    {
        glideElapsed += seconds;
        return glideElapsed < GlideSeconds;
    }

    protected internal override void FinishAnimation() => glideElapsed = GlideSeconds;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        filling ??= Game.Pictures.Get(FillingKeys[(int)style]);
        var shownValue = ShownValue;
        if (filling is null || shownValue <= 0)
        {
            return;
        }

        // The filling is at least as wide as it is high, because its ends are round.
        var innerSize = new Vector2(Extent.X - (2 * EdgeWidth), Extent.Y - (2 * EdgeWidth));
        painter.Draw(filling, SKRect.Create(EdgeWidth, EdgeWidth, Math.Max(innerSize.Y, innerSize.X * shownValue), innerSize.Y));
    }

    private static float Clamp(float value) => float.IsFinite(value) ? Math.Clamp(value, 0, 1) : value > 0 ? 1 : 0;
}
