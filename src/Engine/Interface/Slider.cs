/*
 * Turns touches into a value from 0 to 1 and draws it as a knob on a bar. The touch that lands
 * first owns the knob through the finger field until TouchUp or TouchLost, and other touches are
 * ignored meanwhile. FollowTouch converts its position to a value and ChangeValue stores that and
 * calls Moved, whereas the Value property writes the field without a callback.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A bar with a knob to drag along it.</summary>
public class Slider : Node
{
    private const float KnobSize = 52;
    private const float TrackHeight = 30;

    private Sprite? track;
    private Sprite? filling;
    private Touch? finger;
    private float value;
    private float valueBeforeDrag;

    public Slider()
    {
        Height = 56;
        MinWidth = 160;
        Touchable = true;
    }

    /// <summary>The position of the knob, from 0 to 1. Setting it does not call <see cref="Moved"/>.</summary>
    public float Value
    {
        get => value;
        set => this.value = Math.Clamp(value, 0, 1);
    }

    /// <summary>The number of steps from one end to the other, or 0 if the knob can rest anywhere.</summary>
    public int Steps { get; set; }

    /// <summary>Called with each new value while the player moves the knob.</summary>
    public Action<float>? Moved { get; set; }

    /// <summary>Called with the final value when the player releases the knob.</summary>
    public Action<float>? Released { get; set; }

    protected override float MinTouchSize => 88;

    protected internal override void TouchDown(Touch touch)
    {
        if (finger is null)
        {
            finger = touch;
            valueBeforeDrag = value;
            FollowTouch(touch);
        }
    }

    protected internal override void TouchMoved(Touch touch) => FollowTouch(touch);

    protected internal override void TouchUp(Touch touch)
    {
        if (touch == finger)
        {
            finger = null;
            Released?.Invoke(value);
        }
    }

    /// <summary>
    /// Unlike a release, a lost touch undoes the drag: the value from TouchDown returns through
    /// ChangeValue, so that Moved hears of it if it differs, and Released is not called.
    /// </summary>
    protected internal override void TouchLost(Touch touch)
    {
        if (touch == finger)
        {
            finger = null;
            ChangeValue(valueBeforeDrag);
        }
    }

    /// <summary>
    /// Claims the drag only if the finger has gone at least as far sideways as up or down: 30
    /// across and 20 down is claimed, 20 across and 30 down is not.
    /// </summary>
    protected internal override bool TakesDrag(Touch touch) =>
        touch == finger && Math.Abs(touch.Position.X - touch.Start.X) >= Math.Abs(touch.Position.Y - touch.Start.Y);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        track ??= Game.Pictures.Get("ui/bar_back");
        filling ??= Game.Pictures.Get("ui/bar_blue");
        var middleY = Extent.Y / 2;
        // The centre of the knob stays half a knob away from both ends. A width of 252 leaves 200
        // to travel, so a value of 0.5 gives 26 + 100 = 126. FollowTouch reverses this formula, so
        // the two must change together.
        var knobX = (KnobSize / 2) + ((Extent.X - KnobSize) * value);
        if (track is not null && filling is not null)
        {
            painter.Draw(track, SKRect.Create(0, middleY - (TrackHeight / 2), Extent.X, TrackHeight));
            painter.Draw(filling, SKRect.Create(4, middleY - (TrackHeight / 2) + 4, Math.Max(knobX, 24), TrackHeight - 8));
        }

        DrawCircle(painter, knobX, middleY, KnobSize / 2, Palette.Ink);
        DrawCircle(painter, knobX, middleY, (KnobSize / 2) - 6, Palette.Secondary);
        DrawCircle(painter, knobX - 1, middleY - 1.5f, (KnobSize / 2) - 8,
            finger is null && !IsHovered ? new SKColor(0xFFF1EEFF) : SKColors.White);
    }

    private static void DrawCircle(Painter painter, float x, float y, float radius, SKColor color) =>
        painter.Fill(new SKRect(x - radius, y - radius, x + radius, y + radius), color, radius);

    private void FollowTouch(Touch touch)
    {
        // A width of no more than the knob leaves nothing to travel, and the division below would
        // be by zero or a negative number.
        if (touch != finger || Extent.X <= KnobSize)
        {
            return;
        }

        // With a width of 252, a touch at 76 gives (76 - 26) / 200 = 0.25. With 10 steps that is
        // 2.5, which MathF.Round takes to the even 2, so the value becomes 0.2.
        var newValue = Math.Clamp((FromCanvas(touch.Position).X - (KnobSize / 2)) / (Extent.X - KnobSize), 0, 1);
        ChangeValue(Steps > 0 ? MathF.Round(newValue * Steps) / Steps : newValue);
    }

    private void ChangeValue(float newValue)
    {
        // While the finger moves within one step the rounded value stays the same, and Moved is
        // not called again.
        if (newValue != value)
        {
            value = newValue;
            Moved?.Invoke(value);
        }
    }
}
