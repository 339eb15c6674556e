/*
 * Flips a boolean when a touch is lifted over the node, and fades from the old picture to the new
 * one. A click sets secondsSinceSwitch to 0 and registers with Animate; Tick then counts it up to
 * SwitchSeconds, and Paint derives the opacity from it. A change through IsOn shows at once.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A switch that the player turns on and off by clicking.</summary>
public class Toggle : Node
{
    private const float SwitchSeconds = 0.12f;

    private Sprite? offFace;
    private Sprite? onFace;
    private bool isOn;
    /// <summary>
    /// Starts at the full duration, which means that no fade is running.
    /// </summary>
    private float secondsSinceSwitch = SwitchSeconds;

    public Toggle(bool isOn = false)
    {
        this.isOn = isOn;
        Width = 104;
        Height = 48;
        Touchable = true;
    }

    /// <summary>Whether the switch is on. Setting it does not call <see cref="Switched"/>.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn != value)
            {
                isOn = value;
                secondsSinceSwitch = SwitchSeconds;
            }
        }
    }

    /// <summary>Called with the new value when the player has clicked the switch.</summary>
    public Action<bool>? Switched { get; set; }

    protected override float MinTouchSize => 88;

    protected internal override void TouchUp(Touch touch)
    {
        if (Contains(touch.Position, 24))
        {
            IsOn = !isOn;
            // Has to follow the assignment to IsOn, whose setter marks the fade as finished.
            secondsSinceSwitch = 0;
            Game.Interface.Animate(this);
            Switched?.Invoke(isOn);
            Game.Interface.Clicked?.Invoke(this);
        }
    }

    protected internal override bool Tick(float seconds)
    {
        secondsSinceSwitch += seconds;
        return secondsSinceSwitch < SwitchSeconds;
    }

    /// <summary>
    /// UIRoot calls this in place of Tick when the node is no longer active, so that no
    /// half-finished fade remains.
    /// </summary>
    protected internal override void FinishAnimation() => secondsSinceSwitch = SwitchSeconds;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        offFace ??= Game.Pictures.Get("ui/switch_off");
        onFace ??= Game.Pictures.Get("ui/switch_on");
        // After 0.03 of 0.12 seconds this is 0.25, which DrawFace turns into an alpha of 63.
        var alpha = Math.Min(secondsSinceSwitch / SwitchSeconds, 1);
        // The old face stays opaque below the new one, so that the background does not show
        // through during the fade.
        DrawFace(painter, isOn ? offFace : onFace, 1);
        DrawFace(painter, isOn ? onFace : offFace, alpha);
    }

    private void DrawFace(Painter painter, Sprite? face, float alpha)
    {
        if (face is not null && alpha > 0)
        {
            painter.Draw(face, Area, alpha < 1 ? new Tint(SKColors.White.WithAlpha((byte)(alpha * 255))) : default);
        }
    }
}
