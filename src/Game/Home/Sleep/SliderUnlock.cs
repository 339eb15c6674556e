namespace SleepMode;

/// <summary>The handle of a <see cref="SlideToUnlock"/>. Let go before the right end, it slides back.</summary>
public sealed class SliderUnlock : Box
{
    private const float ReturnTime = 0.15f;

    private Touch? finger;
    private float start;
    private Tween wayBack;

    public SliderUnlock()
    {
        Background = "ui/button_violet";
        Touchable = true;
        Children = [new Picture("icon_menu/next") { Size = 70, Anchor = Anchor.Middle, Margin = (0, 0, 0, 6) }];
    }

    /// <summary>How far the handle can be dragged.</summary>
    public float MaxDistance { get; set; }

    /// <summary>Called with the position of the handle while it moves.</summary>
    public Action<float>? Moved { get; set; }

    /// <summary>Called when the handle is let go at the end.</summary>
    public Action? Unlocked { get; set; }

    protected override float MinTouchSize => 88;

    protected override void TouchDown(Touch touch)
    {
        finger ??= touch;
        wayBack.Stop();
        start = Position.X;
    }

    protected override void TouchMoved(Touch touch)
    {
        if (touch == finger)
        {
            Move(Math.Clamp(start + touch.Position.X - touch.Start.X, 0, MaxDistance));
        }
    }

    protected override void TouchUp(Touch touch)
    {
        if (touch == finger && Position.X >= MaxDistance)
        {
            finger = null;
            Unlocked?.Invoke();
        }
        else
        {
            TouchLost(touch);
        }
    }

    protected override void TouchLost(Touch touch)
    {
        if (touch == finger)
        {
            finger = null;
            wayBack = Animate().Run(Position.X, 0, ReturnTime, Move);
        }
    }

    private void Move(float x)
    {
        Position = new Vector2(x, 0);
        Moved?.Invoke(x);
    }
}
