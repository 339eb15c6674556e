namespace MiniGame;

/// <summary>Counts down to the next torch, or says that all of them burn.</summary>
public sealed class TimeRegenTorchUI : Box
{
    private readonly TimeRemainUI timeRemain = new() { Anchor = Anchor.Middle, Style = TextStyle.Body };
    private readonly Label max = new(Text(LocalizeConstant.FULL)) { Align = TextAlign.Center };

    public TimeRegenTorchUI() => Children = [timeRemain, max];

    /// <param name="isCountDown">Whether a torch is on its way.</param>
    /// <param name="remain">How long it still takes. One that is due comes with the next second.</param>
    /// <param name="onFinish">Called when it is there.</param>
    public void SetData(bool isCountDown, TimeSpan remain, Action onFinish)
    {
        timeRemain.Active = isCountDown;
        max.Active = !isCountDown;
        if (isCountDown)
        {
            timeRemain.SetData(remain > TimeSpan.FromSeconds(1) ? remain : TimeSpan.FromSeconds(1), onFinish);
        }
    }
}
