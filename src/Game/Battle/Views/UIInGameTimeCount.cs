using Gameplay.Mode;

namespace UI;

/// <summary>Shows the remaining time of the current fight. Hidden until that has begun.</summary>
public sealed class UIInGameTimeCount : Box, IUpdate
{
    private static readonly TextStyle SecondsStyle = TextStyle.Row with { Size = 26, Outline = 0.14f };

    private readonly ProgressBar timeFill;
    private readonly NumberLabel seconds = new(SecondsStyle);
    private int shownSeconds = -1;

    public UIInGameTimeCount()
    {
        Visible = false;
        Width = 500;
        Children = [timeFill = new ProgressBar(BarStyle.Gold) { Height = 34, Anchor = Anchor.FillWidth, Children = [seconds] }];
    }

    public void Update()
    {
        Visible = ManagerModeBase.Instance is { Countdown.TotalSeconds: > 0 };
        if (!Visible)
        {
            return;
        }

        var countdown = ManagerModeBase.Instance!.Countdown;
        timeFill.Value = countdown.SecondsLeft / countdown.TotalSeconds;
        if ((int)MathF.Ceiling(countdown.SecondsLeft) is var secondsLeft && secondsLeft != shownSeconds)
        {
            seconds.Set(Text(LocalizeConstant.SECONDS_X, shownSeconds = secondsLeft));
        }
    }
}
