namespace SleepMode;

/// <summary>A slider that unlocks at its end. Unlike a button, it can't be used by accident.</summary>
public sealed class SlideToUnlock : Box
{
    private const float SliderHeight = 124;
    private const float HandleWidth = 148;
    private const float HandleInset = 8;

    private static readonly TextStyle SoftStyle = TextStyle.Body with { Size = 40, Color = Palette.Secondary };

    private readonly Node fillImage = new() { Fill = Palette.Row, Anchor = Anchor.FillLeft };
    private readonly Label label = new(Text(LocalizeConstant.SLIDE_TO_WAKE), SoftStyle)
    {
        Anchor = Anchor.FillWidth,
        Margin = (HandleWidth + 20, 0, 100, 0),
        Align = TextAlign.Center,
    };

    private readonly SliderUnlock sliderUnlock = new() { Width = HandleWidth, Anchor = Anchor.FillLeft, Margin = HandleInset };

    /// <param name="width">The width of the slider.</param>
    /// <param name="onUnlock">Called when the player has dragged the handle to the end.</param>
    public SlideToUnlock(float width, Action onUnlock)
    {
        Width = width;
        Height = SliderHeight;
        CornerRadius = SliderHeight / 2;
        Clips = true;
        Fill = Palette.WindowBackground;
        sliderUnlock.MaxDistance = width - HandleWidth - (2 * HandleInset);
        sliderUnlock.Unlocked = onUnlock;
        sliderUnlock.Moved = UpdateFillAmount;
        UpdateFillAmount(0);
        Children =
        [
            fillImage,
            label,
            new Picture("ui/onward") { Anchor = Anchor.Right, Margin = (0, 0, 32, 0) },
            sliderUnlock,
        ];
    }

    // The fill ends under the handle.
    private void UpdateFillAmount(float x)
    {
        label.Alpha = 1 - (x / sliderUnlock.MaxDistance);
        fillImage.Visible = x > 0;
        fillImage.Width = x + HandleInset + (HandleWidth / 2);
    }
}
