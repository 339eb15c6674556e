namespace Gacha;

/// <summary>Summons for an ad. It says how many ads are left today, or how long the next one takes.</summary>
public sealed class GachaButtonAdsUI : AdsButtonUI
{
    private static readonly TextStyle Line = TextStyle.Button with { Size = 30, LineHeight = 1.2f };

    private readonly GachaType gachaType;
    private readonly Label numberOfGacha = new(Line);
    private readonly NumberLabel adsProcess = new(Line);
    private readonly TimeRemainUI timeRemainUI = new() { Style = Line };

    public GachaButtonAdsUI(GachaType gachaType)
    {
        this.gachaType = gachaType;
        Grow = 1;
        Add(new Column { Align = Anchor.Left, Children = [numberOfGacha, adsProcess, timeRemainUI] });
    }

    public void ReloadData()
    {
        var service = PlayerService.GachaService;
        var code = service.CheckCanWatchAd(gachaType).LogicCode;
        var waits = code == LogicCode.AD_IN_COUNT_DOWN;
        numberOfGacha.Text = LocalizeService.GetLocalizedString(LocalizeConstant.SUMMON, service.GetNumberOfGachaAd(gachaType));
        adsProcess.Set(service.GetAdsLeft(gachaType), service.GachaConfigData.General.MaxNumberOfWatchAds);
        adsProcess.Active = !waits;
        timeRemainUI.Active = waits;

        // When the time is up, the ad is still one moment away.
        timeRemainUI.SetData(waits ? service.GetAdCooldown(gachaType) + TimeSpan.FromTicks(1) : TimeSpan.Zero, ReloadData);
        SetSprite(code == LogicCode.SUCCESS);
        SetNoti(code == LogicCode.SUCCESS);
    }
}
