using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A button: a row of pictures and texts, with or without a coloured face behind them.</summary>
public class Button : Row
{
    private const float PressSeconds = 0.075f;
    private const float ReleaseSeconds = 0.16f;
    private const float MaxSizeReduction = 0.1f;

    // The most by which the width of a pressed button shrinks, in units.
    private const float MaxWidthReduction = 48;
    private const float PressedOffset = 6;
    private const float ShakeSeconds = 0.28f;

    private static readonly string[] PictureNames = ["", "green", "blue", "gold", "violet", "red", "grey"];
    private static readonly float[] ShakeOffsets = [0, 9, -7, 5, -3, 0];

    private ButtonStyle faceStyle;
    private Sprite? face;
    private Sprite? pressedFace;
    private Touch? finger;
    private bool isDown;
    private float pressProgress;
    private float bounceHeight;
    private float secondsSinceRelease = ReleaseSeconds;
    private float secondsSinceRefusal = ShakeSeconds;
    private float secondsUntilRepeat;
    private float repeatDelay;

    public Button(ButtonStyle style = ButtonStyle.None, string text = "")
    {
        Style = style;
        Align = Anchor.Middle;
        Gap = 8;
        Touchable = true;
        if (style != ButtonStyle.None)
        {
            // The picture of the face has a raised lower rim, which texts must not cover.
            Padding = (12, 4, 12, 12);
            MinHeight = 64;
        }

        if (text.Length > 0)
        {
            Text = text;
        }
    }

    public ButtonStyle Style { get; set; }

    /// <summary>Called for each click: with <see cref="Repeat"/> repeatedly while the button is held down.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Called when the finger that pressed the button is lifted anywhere, or its touch is cancelled.</summary>
    public Action? Released { get; set; }

    /// <summary>If set, the button clicks as soon as it is pressed, and goes on clicking while it is held.</summary>
    public HoldRepeat? Repeat { get; set; }

    /// <summary>Whether the Enter key clicks the button while no node has the focus and none covers it.</summary>
    public bool TakesEnter { get; init; }

    /// <summary>The text of the first label in the button.</summary>
    public string Text
    {
        get => Find<Label>()?.Text ?? "";
        set
        {
            if (Find<Label>() is { } label)
            {
                TextVersion += HasSameLetters(label.Text, value) ? 0 : 1;
                label.Text = value;
            }
            else
            {
                Add(new Label(value, TextStyle.Button) { Align = TextAlign.Center });
            }
        }
    }

    /// <summary>Whether the player holds the button down.</summary>
    public bool IsPressed => isDown;

    /// <summary>
    /// Counts the changes of the words in the text. <see cref="PointerTracker"/> assumes that a button with new words
    /// does something else.
    /// </summary>
    internal int TextVersion { get; private set; }

    protected override float MinTouchSize => 88;

    /// <summary>Whether the face is grey: by default while the button can't be pressed.</summary>
    public virtual bool IsGrey => !Interactable;

    /// <summary>Clicks the button by code, if it can be pressed.</summary>
    public void Click()
    {
        if (Interactable)
        {
            Clicked?.Invoke();
            Game.Interface.Clicked?.Invoke(this);
        }
    }

    /// <summary>Stops the repeated clicks of a finger that still holds the button down.</summary>
    public void StopHolding() => secondsUntilRepeat = float.PositiveInfinity;

    /// <summary>Shakes the button, to show that a click was refused.</summary>
    public void ShowRefusal()
    {
        secondsSinceRefusal = 0;
        Game.Interface.Animate(this);
    }

    protected internal override void TouchDown(Touch touch)
    {
        if (finger is not null)
        {
            return;
        }

        finger = touch;
        SetPressed(true);
        if (Repeat is { } repeat)
        {
            secondsUntilRepeat = repeat.FirstDelay;
            repeatDelay = repeat.SecondDelay;
            Click();
        }
    }

    protected internal override void TouchMoved(Touch touch)
    {
        if (touch == finger)
        {
            var isTouchOver = Contains(touch.Position, 24);
            if (isTouchOver != isDown && (Repeat is null || !isTouchOver))
            {
                SetPressed(isTouchOver);
            }
        }
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (touch != finger)
        {
            return;
        }

        var isClick = isDown && Repeat is null;
        finger = null;
        SetPressed(false);
        bounceHeight = isClick ? 1 : 0;
        if (isClick)
        {
            Click();
        }

        Released?.Invoke();
    }

    protected internal override void TouchLost(Touch touch)
    {
        if (touch == finger)
        {
            finger = null;
            SetPressed(false);
            Released?.Invoke();
        }
    }

    protected internal override bool TakesDrag(Touch touch) => Repeat is not null && touch == finger;

    protected internal override bool Tick(float seconds)
    {
        if (isDown)
        {
            pressProgress = Math.Min(pressProgress + (seconds / PressSeconds), 1);
            RepeatClicks();
        }
        else
        {
            secondsSinceRelease += seconds;
        }

        secondsSinceRefusal += seconds;
        ApplyAnimation();
        return isDown || secondsSinceRelease < ReleaseSeconds || secondsSinceRefusal < ShakeSeconds;
    }

    protected internal override void FinishAnimation()
    {
        finger = null;
        isDown = false;
        pressProgress = 0;
        secondsSinceRelease = ReleaseSeconds;
        secondsSinceRefusal = ShakeSeconds;
        ApplyAnimation();
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (Style == ButtonStyle.None)
        {
            return;
        }

        var style = IsGrey ? ButtonStyle.Grey : Style;
        if (faceStyle != style)
        {
            faceStyle = style;
            face = Game.Pictures.Get($"ui/button_{PictureNames[(int)style]}");
            pressedFace = Game.Pictures.Get($"ui/button_{PictureNames[(int)style]}_pressed");
        }

        if ((PressDepth > 0.5f ? pressedFace : face) is { } shown)
        {
            var isHighlighted = IsHovered && Interactable && !isDown;
            painter.Draw(shown, Area, isHighlighted ? new Tint(SKColors.White, 0.1f) : default);
        }
    }

    /// <summary>How far the button is pressed, from 0 to 1. After a click it bounces up to -1 and back to 0.</summary>
    private float PressDepth
    {
        get
        {
            if (isDown)
            {
                return 1 - ((1 - pressProgress) * (1 - pressProgress));
            }

            var riseProgress = Math.Min(secondsSinceRelease / PressSeconds, 1);
            var settleProgress = Math.Clamp((secondsSinceRelease - PressSeconds) / (ReleaseSeconds - PressSeconds), 0, 1);
            var pressDepth = pressProgress + ((-bounceHeight - pressProgress) * riseProgress);
            return pressDepth * (1 - (settleProgress * settleProgress * (3 - (2 * settleProgress))));
        }
    }

    // Compares the letters only, so that a new price or count makes no difference.
    private static bool HasSameLetters(string one, string other) =>
        one == other || one.Where(char.IsLetter).SequenceEqual(other.Where(char.IsLetter));

    private void SetPressed(bool pressed)
    {
        if (isDown != pressed)
        {
            pressProgress = pressed ? 0 : PressDepth;
            bounceHeight = 0;
            secondsSinceRelease = 0;
            isDown = pressed;
            Game.Interface.Animate(this);
        }
    }

    private void RepeatClicks()
    {
        if (Repeat is not { } repeat)
        {
            return;
        }

        secondsUntilRepeat -= Clock.Delta;
        while (secondsUntilRepeat <= 0 && isDown && IsActive)
        {
            secondsUntilRepeat += repeatDelay;
            repeatDelay = Math.Max(repeatDelay * repeat.DelayFactor, repeat.MinDelay);
            Click();
        }
    }

    private void ApplyAnimation()
    {
        var pressDepth = PressDepth;

        // Wide buttons shrink by a smaller share, so that their edges do not move too far.
        ExtraScale = 1 - (pressDepth * Math.Min(MaxSizeReduction, MaxWidthReduction / Math.Max(Extent.X, 1)));
        var shakeTime = Math.Min(secondsSinceRefusal / ShakeSeconds, 1) * (ShakeOffsets.Length - 1);
        var offsetIndex = Math.Min((int)shakeTime, ShakeOffsets.Length - 2);
        ExtraOffset = new Vector2(
            ShakeOffsets[offsetIndex] + ((ShakeOffsets[offsetIndex + 1] - ShakeOffsets[offsetIndex]) * (shakeTime - offsetIndex)), 0);
        if (Style == ButtonStyle.None)
        {
            return;
        }

        foreach (var child in ChildNodes)
        {
            child.ExtraOffset = new Vector2(0, PressedOffset * Math.Max(pressDepth, 0));
        }
    }
}
