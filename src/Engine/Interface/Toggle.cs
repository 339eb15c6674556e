using SkiaSharp;

namespace Engine;

/// <summary>A switch that a tap turns on and off.</summary>
public class Toggle : Node
{
    private const float TurnTime = 0.12f;

    private Sprite? offFace;
    private Sprite? onFace;
    private bool isOn;
    private float turned = TurnTime;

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
                turned = TurnTime;
            }
        }
    }

    /// <summary>Called when the player turned it.</summary>
    public Action<bool>? Switched { get; set; }

    protected override float MinTouchSize => 88;

    protected internal override void TouchUp(Touch touch)
    {
        if (Contains(touch.Position, 24))
        {
            IsOn = !isOn;
            turned = 0;
            Game.Interface.Animate(this);
            Switched?.Invoke(isOn);
            Game.Interface.Clicked?.Invoke(this);
        }
    }

    protected internal override bool Tick(float seconds)
    {
        turned += seconds;
        return turned < TurnTime;
    }

    protected internal override void FinishAnimation() => turned = TurnTime;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        offFace ??= Game.Pictures.Get("ui/switch_off");
        onFace ??= Game.Pictures.Get("ui/switch_on");
        var part = Math.Min(turned / TurnTime, 1);
        Show(painter, isOn ? offFace : onFace, 1);
        Show(painter, isOn ? onFace : offFace, part);
    }

    private void Show(Painter painter, Sprite? face, float alpha)
    {
        if (face is not null && alpha > 0)
        {
            painter.Draw(face, Area, alpha < 1 ? new Tint(SKColors.White.WithAlpha((byte)(alpha * 255))) : default);
        }
    }
}
