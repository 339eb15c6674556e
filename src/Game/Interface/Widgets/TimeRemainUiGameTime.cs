using Sound;

namespace UI;

/// <summary>A countdown in game time. It can warn near the end: the text pulses in red, and a clock ticks.</summary>
public class TimeRemainUiGameTime : NumberLabel, IUpdateInGameTime
{
    private const float WarningSeconds = 16;

    private static readonly TextStyle NormalStyle = TextStyle.Title;
    private static readonly TextStyle WarningStyle = NormalStyle with { Color = Palette.Warning };

    private TimeUpdateService? tickSource;
    private Action? onFinish;
    private Action? onCountDown;
    private TimeSpan remainTime;
    private bool showDay;
    private bool warningRunOutTime;
    private bool isWarning;
    private Tween pulse;
    private int warningSoundId;

    public TimeRemainUiGameTime()
        : base(NormalStyle) => Align = TextAlign.Center;

    /// <summary>Starts the countdown.</summary>
    /// <param name="timeLeft">The time until the end.</param>
    /// <param name="whenFinished">Called once when the time is over. It may start the next countdown.</param>
    /// <param name="showDays">Whether whole days are written as days.</param>
    /// <param name="onTick">Called with each tick until then.</param>
    /// <param name="warns">Whether it warns during the last sixteen seconds.</param>
    public void SetData(TimeSpan timeLeft, Action? whenFinished = null, bool showDays = false, Action? onTick = null,
        bool warns = false)
    {
        DisplayTimeOnly(timeLeft, showDays);
        (onFinish, onCountDown, warningRunOutTime) = (whenFinished, onTick, warns);
        tickSource = SingleBehaviour.Of<TimeUpdateService>();
        tickSource.RegisterUpdateInGameTime(this);
    }

    /// <summary>Shows a time without counting down.</summary>
    public void DisplayTimeOnly(TimeSpan time, bool showDays = false)
    {
        Stop();
        (remainTime, showDay) = (time, showDays);
        ShowTime();
    }

    /// <summary>Adds time. It becomes visible with the next tick.</summary>
    public void AddTime(TimeSpan time) => remainTime += time;

    void IUpdateInGameTime.UpdateInGameTime(float dt)
    {
        // Another listener of this tick may have stopped this countdown.
        if (tickSource is null)
        {
            return;
        }

        remainTime -= TimeSpan.FromSeconds(dt);
        if (remainTime <= TimeSpan.Zero)
        {
            remainTime = TimeSpan.Zero;
            ShowTime();
            var finish = onFinish;
            Stop();
            finish?.Invoke();
            return;
        }

        SetWarning(warningRunOutTime && remainTime.TotalSeconds <= WarningSeconds);
        ShowTime();
        onCountDown?.Invoke();
    }

    protected override void Disabled() => Stop();

    private void Stop()
    {
        tickSource?.RemoveUpdateInGameTime(this);
        tickSource = null;
        onFinish = onCountDown = null;
        SetWarning(false);
    }

    private void SetWarning(bool warns)
    {
        if (isWarning == warns)
        {
            return;
        }

        isWarning = warns;
        Style = warns ? WarningStyle : NormalStyle;
        if (warns)
        {
            warningSoundId = Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.timer));
            pulse = Animate().ScaleTo(1.2f, 0.25f).ScaleTo(1, 0.75f).Loop();
        }
        else
        {
            Game.Sound.Stop(warningSoundId);
            pulse.Stop();
            Scale = Vector2.One;
        }
    }

    private void ShowTime() => Set(TimeSpan.FromSeconds(Math.Ceiling(remainTime.TotalSeconds)).ToStringForDisplay(showDay));
}
