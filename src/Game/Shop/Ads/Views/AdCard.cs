using Ads;
using Platform;
using SkiaSharp;

[assembly: ActivityView<AdCard>(ActivityType.ad_card)]

namespace Ads;

/// <summary>
/// Shows one of the game's own ads in the whole window. The time that is left is counted by <see cref="RunningAd"/>.
/// </summary>
public sealed partial class AdCard : SystemView, IUpdate
{
    private const float SecondsBetweenMotions = 2;
    private static readonly TextStyle AdStyle = TextStyle.Title with { Outline = 0.14f };

    private readonly TimeRing ring = new() { Size = 46 };
    private readonly Label countdown = new(TextStyle.Row);
    private readonly FigureView figure = new()
    {
        HasShadow = true,
        Width = 860,
        Height = 700,
        Anchor = Anchor.Top,
        Margin = (0, 600, 0, 0),
    };
    private readonly FigureView weaponLayer = new() { Width = 860, Height = 700, Anchor = Anchor.Top, Margin = (0, 600, 0, 0) };
    private Picture? productPicture;
    private Label? slogan;
    private Label? punchLine;
    private RunningAd? ad;
    private AdSpotCsv? adSpot;
    private int shownSecondsLeft = -1;

    private static IReadOnlyList<AdSpotCsv> AdSpots =>
        Singleton.Of<LoadResourceService>().LoadCsv<AdsConfigData>().AdSpots;

    public void Update()
    {
        if (ad is null)
        {
            return;
        }

        ring.FilledShare = 1 - (ad.RemainingSeconds / RunningAd.RewardSeconds);
        var secondsLeft = (int)MathF.Ceiling(ad.RemainingSeconds);
        if (secondsLeft != shownSecondsLeft)
        {
            shownSecondsLeft = secondsLeft;
            countdown.Text = secondsLeft > 0
                ? Text(LocalizeConstant.AD_REWARD_IN, secondsLeft)
                : Text(LocalizeConstant.AD_REWARD_EARNED);
        }
    }

    public override void RequestClose()
    {
        if (ad is { IsRewarded: false })
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.AD_LEFT_EARLY));
        }

        ad?.Close();
    }

    public override void DidEnter()
    {
        RepeatMotion();

        // The punch line appears late, when the ad seems to be over.
        FadeIn(slogan!, 0.3f);
        FadeIn(punchLine!, 2);
        productPicture!.Animate().RotateTo(9, 0.9f).Loop(toAndFro: true);
    }

    protected override Node Build()
    {
        ad = Args is [RunningAd running] ? running : null;

        // The number of watched ads selects the next one, so an ad that the player left early is shown again.
        adSpot = AdSpots[Singleton.Of<AdsService>().GetAdCount() % AdSpots.Count];
        figure.Key = adSpot.Figure;
        if (adSpot.Product.Length > 0)
        {
            figure.Offset = weaponLayer.Offset = new Vector2(-120, 0);
            weaponLayer.Key = adSpot.Figure;
            weaponLayer.Figure?.ShowOnly("weapon");
        }

        return new Box
        {
            Anchor = Anchor.FillWidth,
            Height = Canvas.Height,
            Children =
            [
                new Gradient(adSpot.Colors[0], adSpot.Colors[1], adSpot.Colors[2]) { Touchable = true },
                new Rays("ui/beam") { Anchor = Anchor.Top, Margin = (0, 960, 0, 0), Length = 3, Tint = new Tint(new SKColor(0x70FFFFFF)) },
                new Picture("ui/glow")
                {
                    Size = 980,
                    Anchor = Anchor.Top,
                    Margin = (0, 470, 0, 0),
                    Tint = new Tint(new SKColor(0xB0FFF6D8)),
                },
                new BigWord(AdText(LocalizeConstant.AD_NAME), 140) { Anchor = Anchor.Top, Margin = (0, 226, 0, 0) },
                new Box
                {
                    Fill = Palette.Ink.WithAlpha(0xF0),
                    CornerRadius = 44,
                    Padding = (56, 16),
                    Rotation = -3,
                    Anchor = Anchor.Top,
                    Margin = (0, 440, 0, 0),
                    Children = [new Label(AdText(LocalizeConstant.AD_CLAIM), AdStyle) { MaxWidth = 860 }],
                },
                figure,
                productPicture = new Picture(adSpot.Product)
                {
                    Size = 460,
                    Anchor = Anchor.Top,
                    Offset = new Vector2(258, 803),
                    Pivot = new Vector2(0.23f, 0.76f),
                },
                weaponLayer,
                new Button { Width = 800, Height = 760, Anchor = Anchor.Top, Margin = (0, 560, 0, 0), Clicked = OnClickFigure },
                new Column
                {
                    Width = 900,
                    Gap = 18,
                    Anchor = Anchor.Top,
                    Margin = (0, 1390, 0, 0),
                    Children = [slogan = MakeLabel(LocalizeConstant.AD_LINE, 50), punchLine = MakeLabel(LocalizeConstant.AD_END, 40)],
                },
                new WindowArea
                {
                    Children =
                    [
                        new Row
                        {
                            Background = "ui/toast",
                            Height = 84,
                            Padding = (20, 0, 34, 0),
                            Gap = 16,
                            Anchor = Anchor.TopLeft,
                            Margin = (30, 30),
                            Children = [ring, countdown],
                        },
                        new CloseActionButtonUI(RequestClose) { Anchor = Anchor.TopRight, Margin = (0, 30, 30, 0) },
                        new Box
                        {
                            Fill = Palette.Ink.WithAlpha(0x90),
                            CornerRadius = 30,
                            Padding = (30, 10),
                            Anchor = Anchor.BottomLeft,
                            Margin = (30, 0, 0, 30),
                            Children = [new Label(Text(LocalizeConstant.AD_SIGN), TextStyle.Row)],
                        },
                    ],
                },
            ],
        };
    }

    private string AdText(string key) => TextOf(key, adSpot!.Id);

    private Label MakeLabel(string key, float size) => new(AdText(key), AdStyle with { Size = size })
    {
        Align = TextAlign.Center,
        Wraps = true,
        MaxLines = 2,
        Alpha = 0,
    };

    private static void FadeIn(Label label, float delay)
    {
        label.Scale = new Vector2(0.8f);
        label.Animate().Delay(delay).ScaleTo(1, 0.3f, Ease.Back);
        label.Animate().Delay(delay).FadeTo(1, 0.2f);
    }

    private void OnClickFigure()
    {
        ad?.Clicked?.Invoke();
        PlayMotion();
    }

    private void RepeatMotion()
    {
        PlayMotion();
        After(SecondsBetweenMotions, RepeatMotion, realTime: true);
    }

    private void PlayMotion()
    {
        if (figure.Figure is { } shown && adSpot is not null && shown.Has(adSpot.Motion))
        {
            shown.Play(adSpot.Motion, loop: false);
            shown.Queue("idle", loop: true);
        }
    }
}
