namespace UI;

/// <summary>The button that spins the roulette for an ad. Until the next ad may be watched, it counts down.</summary>
public class AdsButtonRemainUI : AdsButtonUI
{
    private readonly TimeRemainUI timeRemainUI = new() { Style = TextStyle.Button, Active = false };
    private readonly Label spinTxt;

    public AdsButtonRemainUI(ButtonStyle style = ButtonStyle.Green)
        : base(style, Text(LocalizeConstant.SPIN))
    {
        spinTxt = Find<Label>()!;
        Add(timeRemainUI);
    }

    public void SetData(int currentWatchAd, int maxWatchAd, bool canWatchAd, TimeSpan timeRemain, Action onFinish)
    {
        var isWaiting = currentWatchAd < maxWatchAd && !canWatchAd;
        SetInteractable(canWatchAd);
        spinTxt.Active = !isWaiting;
        timeRemainUI.Active = isWaiting;
        timeRemainUI.SetData(isWaiting ? timeRemain : TimeSpan.Zero, onFinish);
    }
}
