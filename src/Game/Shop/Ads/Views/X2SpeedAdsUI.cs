using Ads.Message;
using Tracking;
using UnlockFeature;
using UnlockFeature.Message;

namespace Ads;

/// <summary>
/// The button for double speed. It offers double speed for an ad, then shows the time that is left. While ads are
/// removed, it switches double speed on and off.
/// </summary>
public sealed class X2SpeedAdsUI : Box, IUpdateRealTime
{
    private static readonly TextStyle FactorStyle = TextStyle.Button with { Size = 38 };

    private readonly BaseButtonUI x2SpeedAdsBtn = MakeButton();
    private readonly BaseButtonUI x2SpeedRemoveAdBtn = MakeButton();
    private readonly Box countdownBox = new() { Background = "ui/well" };
    private readonly NumberLabel countTimeX2Txt = new(TextStyle.Row with { Size = 29 });
    private readonly Picture adIcon = new("icon_menu/ad")
    {
        Size = 46,
        Floats = true,
        Anchor = Anchor.TopRight,
        Offset = new Vector2(10, -12),
    };

    public X2SpeedAdsUI()
    {
        Width = 120;
        Height = 112;
        x2SpeedAdsBtn.Clicked = OnClickWatchAdX2Speed;
        x2SpeedAdsBtn.Add(adIcon);
        x2SpeedRemoveAdBtn.Clicked = OnClickX2SpeedRemoveAd;
        countdownBox.Add(new Column
        {
            Anchor = Anchor.Middle,
            Children = [new Picture("icon_menu/x2") { Size = 54, Anchor = Anchor.Top }, countTimeX2Txt],
        });
        Children = [x2SpeedAdsBtn, x2SpeedRemoveAdBtn, countdownBox];
    }

    private static AdsService Ads => Singleton.Of<AdsService>();

    public void LoadData()
    {
        var isUnlocked = Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.x2_speed);
        var hasSwitch = isUnlocked && Ads.CanActiveRemoveAd();
        var isCountingDown = isUnlocked && !hasSwitch && Ads.GetX2SpeedTimeRemain() > 0;
        x2SpeedAdsBtn.Active = isUnlocked && !hasSwitch && !isCountingDown;
        x2SpeedRemoveAdBtn.Active = hasSwitch;
        x2SpeedRemoveAdBtn.Text = Ads.X2SpeedRemoveAd ? "x2" : "x1";
        x2SpeedRemoveAdBtn.Style = Ads.X2SpeedRemoveAd ? ButtonStyle.Green : ButtonStyle.Gold;
        x2SpeedRemoveAdBtn.SetSprite(Ads.X2SpeedRemoveAd);
        countdownBox.Active = isCountingDown;

        // The first use is free. Until then, the button has no icon of an ad.
        adIcon.Active = PlayerService.TutorialService.IsUsedX2SpeedFree();
        ShowTime();
    }

    public void UpdateRealTime(float dt) => ShowTime();

    protected override void Created()
    {
        WorldMessenger.Sub<AdX2SpeedChange>(LoadData).AddTo(this);
        WorldMessenger.Sub<EarnRemoveAd>(LoadData).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadData).AddTo(this);
    }

    protected override void Enabled()
    {
        LoadData();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    protected override void Disabled() => SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);

    private static BaseButtonUI MakeButton()
    {
        var button = new BaseButtonUI(ButtonStyle.Gold) { Padding = (4, 0, 4, 8), Gap = 2 };
        button.Add(new Picture("icon_menu/x2") { Size = 46 });
        button.Add(new Label("x2", FactorStyle) { Align = TextAlign.Center });
        return button;
    }

    private static void LogClick() =>
        FirebaseButtonClickTracker.LogMainBtn(FirebaseButtonName.X2_SPEED);

    private static void OnWatchAdFinish(bool isSuccess)
    {
        if (isSuccess)
        {
            Ads.OnWatchAdsX2SpeedSuccess();
        }
    }

    private void ShowTime()
    {
        if (countdownBox.Active)
        {
            countTimeX2Txt.Set(TimeSpan.FromSeconds(MathF.Ceiling(Ads.GetX2SpeedTimeRemain())).ToStringForDisplay());
        }
    }

    private void OnClickWatchAdX2Speed()
    {
        LogClick();
        var tutorials = PlayerService.TutorialService;
        if (tutorials.IsUsedX2SpeedFree())
        {
            Ads.ShowAd(OnWatchAdFinish, AdPlacementType.x2_speed, "");
            return;
        }

        tutorials.SetX2SpeedFree();
        OnWatchAdFinish(true);
    }

    private void OnClickX2SpeedRemoveAd()
    {
        LogClick();
        Ads.X2SpeedRemoveAd = !Ads.X2SpeedRemoveAd;
        LoadData();
    }
}
