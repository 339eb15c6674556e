namespace MiniGame;

/// <summary>Counts down to the next torch, or says that the maximum is reached.</summary>
public sealed class TimeRegenTorchUI : Box
{
    private readonly TimeRemainUI timeRemain = new() { Anchor = Anchor.Middle, Style = TextStyle.Body };
    private readonly Label fullTxt = new(Text(LocalizeConstant.FULL)) { Align = TextAlign.Center };

    public TimeRegenTorchUI() => Children = [timeRemain, fullTxt];

    /// <param name="isCountDown">Whether torches are being added over time.</param>
    /// <param name="remain">The time until the next torch. Counts as a second if it is shorter.</param>
    /// <param name="onFinish">Called when that time is over.</param>
    public void SetData(bool isCountDown, TimeSpan remain, Action onFinish)
    {
        timeRemain.Active = isCountDown;
        fullTxt.Active = !isCountDown;
        if (isCountDown)
        {
            timeRemain.SetData(remain > TimeSpan.FromSeconds(1) ? remain : TimeSpan.FromSeconds(1), onFinish);
        }
    }
}
