using Ads;

namespace Gacha;

/// <summary>The button that summons for an ad. Shows how many ads are left today, or the time to the next.</summary>
public sealed class GachaButtonAdsUI : AdsButtonUI
{
    private static readonly TextStyle LineStyle = TextStyle.Button with { Size = 30, LineHeight = 1.2f };

    private readonly GachaType gachaType;
    private readonly Label numberOfGacha = new(LineStyle);
    private readonly NumberLabel adsProcess = new(LineStyle);
    private readonly TimeRemainUI timeRemainUI = new() { Style = LineStyle };
    private readonly Column lines;

    public GachaButtonAdsUI(GachaType gachaType)
    {
        this.gachaType = gachaType;
        Grow = 1;
        lines = Add(new Column { Children = [numberOfGacha, adsProcess, timeRemainUI] });
    }

    public void ReloadData()
    {
        var service = PlayerService.GachaService;
        var ads = service.GetAds(gachaType);
        var waitTime = ads.AdsLeft > 0 ? ads.RemainingCooldown : TimeSpan.Zero;
        numberOfGacha.Text = Text(LocalizeConstant.SUMMON, service.GetNumberOfGachaAd(gachaType));
        adsProcess.Set(ads.AdsLeft, ads.DailyLimit);
        adsProcess.Active = waitTime == TimeSpan.Zero;
        timeRemainUI.Active = waitTime > TimeSpan.Zero;
        timeRemainUI.SetData(waitTime, ReloadData);
        SetSprite(ads.CanWatch);
        SetNoti(ads.CanWatch);
    }

    // The lines are aligned to the left beside the icon of an ad, and centred without it.
    protected override void SetIconAd()
    {
        base.SetIconAd();
        lines.Align = Singleton.Of<AdsService>().CanActiveRemoveAd() ? Anchor.Middle : Anchor.Left;
    }
}
