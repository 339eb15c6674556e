namespace SleepMode;

/// <summary>The handle of a <see cref="SlideToUnlock"/>. If released before the right end, it slides back.</summary>
public sealed class SliderUnlock : Box
{
    private const float ReturnTime = 0.15f;

    private Touch? dragTouch;
    private float dragStart;
    private Tween returnTween;

    public SliderUnlock()
    {
        Background = "ui/button_violet";
        Touchable = true;
        Children = [new Picture("icon_menu/next") { Size = 70, Anchor = Anchor.Middle, Margin = (0, 0, 0, 6) }];
    }

    /// <summary>The distance that the handle can be dragged.</summary>
    public float MaxDistance { get; set; }

    /// <summary>Called with the position of the handle while it moves.</summary>
    public Action<float>? Moved { get; set; }

    /// <summary>Called when the handle is released at the end.</summary>
    public Action? Unlocked { get; set; }

    protected override float MinTouchSize => 88;

    protected override void TouchDown(Touch touch)
    {
        if (dragTouch is null)
        {
            dragTouch = touch;
            returnTween.Stop();
            dragStart = Position.X;
        }
    }

    protected override void TouchMoved(Touch touch)
    {
        if (touch == dragTouch)
        {
            Move(Math.Clamp(dragStart + touch.Position.X - touch.Start.X, 0, MaxDistance));
        }
    }

    protected override void TouchUp(Touch touch)
    {
        if (touch == dragTouch && Position.X >= MaxDistance)
        {
            dragTouch = null;
            Unlocked?.Invoke();
        }
        else
        {
            TouchLost(touch);
        }
    }

    protected override void TouchLost(Touch touch)
    {
        if (touch == dragTouch)
        {
            dragTouch = null;
            returnTween = Animate().Run(Position.X, 0, ReturnTime, Move);
        }
    }

    private void Move(float x)
    {
        Position = new Vector2(x, 0);
        Moved?.Invoke(x);
    }
}
