using Ads;
using Ads.Message;

namespace UI;

/// <summary>A button that gives a reward for an ad. While ads are removed, it has no ad icon.</summary>
public class AdsButtonUI : BaseButtonUI, ISampled
{
    private const float TextGap = 8;

    private readonly Picture iconAd = new("icon_menu/ad") { Size = 52 };
    private readonly NumberLabel adCount = new(TextStyle.Button) { Active = false };
    private readonly string textKey = "";

    public AdsButtonUI(ButtonStyle style = ButtonStyle.Blue, string text = "")
        : base(style)
    {
        Add(iconAd);
        if (text.Length > 0)
        {
            Text = text;
        }

        adCount.Margin = (Text.Length > 0 ? TextGap : 0, 0, 0, 0);
        Add(adCount);
    }

    /// <summary>The key of a text that mentions the ad. It changes when ads are removed, or come back.</summary>
    public string TextKey
    {
        init
        {
            textKey = value;
            Text = Text(textKey);
        }
    }

    public static Node MakeSample()
    {
        var claimButton = new AdsButtonUI(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)) { Grow = 1, Height = 92 };
        var buttonWithAdsLeft = new AdsButtonUI { Grow = 1, Height = 92 };
        buttonWithAdsLeft.SetData(1, 3, true);
        var buttonWithoutAdsLeft = new AdsButtonUI { Grow = 1, Height = 92 };
        buttonWithoutAdsLeft.SetData(3, 3, false);
        var waitingButton = new AdsButtonRemainUI { Grow = 1, Height = 92 };
        waitingButton.SetData(1, 5, false, TimeSpan.FromMinutes(9.7), static () => { });
        return new Row { Gap = 16, Children = [claimButton, buttonWithAdsLeft, buttonWithoutAdsLeft, waitingButton] };
    }

    /// <summary>Shows how many ads are left of the largest number, and whether one can be watched now.</summary>
    public void SetData(int currentWatchAd, int maxWatchAd, bool canWatchAd)
    {
        adCount.Active = true;
        adCount.Set(maxWatchAd - currentWatchAd, maxWatchAd);
        SetInteractable(canWatchAd);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<EarnRemoveAd>(SetIconAd).AddTo(this);
        WorldMessenger.Sub<RemoveAdOver>(SetIconAd).AddTo(this);
    }

    protected override void Enabled() => SetIconAd();

    protected virtual void SetIconAd()
    {
        iconAd.Active = !Singleton.Of<AdsService>().CanActiveRemoveAd();
        if (textKey.Length > 0)
        {
            Text = Text(textKey);
        }
    }
}
