using Ads;
using Ads.Message;

namespace UI;

/// <summary>A button that gives something for an ad. Its sign goes where the player needs none.</summary>
public class AdsButtonUI : BaseButtonUI
{
    private readonly Picture iconAd = new("icon_menu/ad") { Size = 52 };
    private readonly NumberLabel process = new(TextStyle.Button) { Active = false };

    public AdsButtonUI(ButtonLook look = ButtonLook.Blue, string text = "")
        : base(look)
    {
        Add(iconAd);
        if (text.Length > 0)
        {
            Text = text;
        }

        Add(process);
    }

    /// <summary>Shows how many ads are left of how many, and whether one can be watched now.</summary>
    public void SetData(int currentWatchAd, int maxWatchAd, bool canWatchAd)
    {
        process.Active = true;
        process.Set(maxWatchAd - currentWatchAd, maxWatchAd);
        SetInteractable(canWatchAd);
    }

    protected override void Created() => WorldMessenger.Sub<EarnRemoveAd>(SetIconAd).AddTo(this);

    protected override void Enabled() => SetIconAd();

    protected virtual void SetIconAd() => iconAd.Active = !Singleton.Of<AdsService>().CanActiveRemoveAd();
}
