namespace UI;

/// <summary>A countdown in real time with a text before it, such as "New deals in 05:42:10".</summary>
/// <remarks>It stores the end and doesn't add up ticks, so that it stays right after the computer has slept.</remarks>
public class TimeRemainUI : Row, IUpdateRealTime, ISampled
{
    private static readonly TextStyle SoftStyle = TextStyle.Body with { Color = Palette.Secondary };

    private readonly Label title = new(SoftStyle);
    private readonly NumberLabel timeRemain = new(TextStyle.Row);
    private TimeUpdateService? tickSource;
    private DateTime? endTime;
    private TimeSpan initialTimeLeft;
    private Action? onFinish;
    private Action? onCountDown;
    private bool showDay;
    private bool onlyShowDay;

    /// <param name="hasClock">Whether there is a small picture of a clock on the left.</param>
    public TimeRemainUI(bool hasClock = false)
    {
        Gap = 10;
        Children = hasClock ? [new Picture("icon_menu/clock") { Size = 44 }, title, timeRemain] : [title, timeRemain];
    }

    /// <summary>The time left, rounded up to whole seconds.</summary>
    public TimeSpan RemainTime => endTime is { } end
        ? TimeSpan.FromSeconds(Math.Max(Math.Ceiling((end - TimeService.CurrentTime).TotalSeconds), 0))
        : TimeSpan.Zero;

    /// <summary>The text style of the time.</summary>
    public TextStyle Style
    {
        get => timeRemain.Style;
        set => timeRemain.Style = value;
    }

    public static Node MakeSample()
    {
        var dealCountdown = new TimeRemainUI(hasClock: true);
        dealCountdown.SetData(new TimeSpan(5, 42, 10), text: Text(LocalizeConstant.TIME_REMAINING));
        var passCountdown = new TimeRemainUI(hasClock: true);
        passCountdown.SetData(new TimeSpan(24, 6, 12, 5), showDays: true);
        var bossCountdown = new TimeRemainUiGameTime();
        bossCountdown.SetData(TimeSpan.FromSeconds(16.5), warns: true);
        return new Row { Gap = 30, SpreadsChildren = true, Children = [dealCountdown, passCountdown, bossCountdown] };
    }

    /// <summary>Starts the countdown. With no time left it only stops the old one, and calls nothing.</summary>
    /// <param name="timeLeft">The time until the end.</param>
    /// <param name="whenFinished">Called once when the time is over. It may start the next countdown.</param>
    /// <param name="showDays">Whether whole days are written as days.</param>
    /// <param name="onTick">Called each second until then.</param>
    /// <param name="text">The text before the time.</param>
    /// <param name="onlyDays">Whether hours are left out while there are days.</param>
    public void SetData(TimeSpan timeLeft, Action? whenFinished = null, bool showDays = false, Action? onTick = null,
        string text = "", bool onlyDays = false)
    {
        (onFinish, onCountDown, showDay, onlyShowDay) = (whenFinished, onTick, showDays, onlyDays);
        initialTimeLeft = timeLeft;
        endTime = timeLeft > TimeSpan.Zero ? TimeService.CurrentTime + timeLeft : null;
        if (endTime is not null)
        {
            title.Text = text;
            title.Active = text.Length > 0;
            Show(RemainTime);
        }

        ListenToTicks(IsEnabled && endTime is not null);
    }

    void IUpdateRealTime.UpdateRealTime(float dt)
    {
        // Another listener of this tick may have stopped this countdown.
        if (tickSource is null)
        {
            return;
        }

        // If the computer's clock is set back, the countdown still doesn't get longer than it was at first.
        if (endTime - TimeService.CurrentTime > initialTimeLeft)
        {
            endTime = TimeService.CurrentTime + initialTimeLeft;
        }

        var timeLeft = RemainTime;
        Show(timeLeft);
        if (timeLeft > TimeSpan.Zero)
        {
            onCountDown?.Invoke();
            return;
        }

        endTime = null;
        ListenToTicks(false);
        onFinish?.Invoke();
    }

    protected override void Enabled()
    {
        if (endTime is not null)
        {
            Show(RemainTime);
            ListenToTicks(true);
        }
    }

    protected override void Disabled() => ListenToTicks(false);

    private void ListenToTicks(bool isOn)
    {
        tickSource?.RemoveUpdateRealTime(this);
        tickSource = isOn ? SingleBehaviour.Of<TimeUpdateService>() : null;
        tickSource?.RegisterUpdateRealTime(this);
    }

    private void Show(TimeSpan timeLeft) =>
        timeRemain.Set(onlyShowDay && showDay ? timeLeft.ToShortString() : timeLeft.ToStringForDisplay(showDay));
}
