using Shop;
using WorldLand.Message;

[assembly: ModalView<WorldLand.ModalWorldX2Boost>(ModalType.modal_world_x2_boost)]

namespace WorldLand;

/// <summary>Offers more soul from the lands: for a while by watching an ad, permanently by buying the pack.</summary>
public sealed class ModalWorldX2Boost : Modal
{
    private readonly ProgressBar timeBar = new() { Height = 54 };
    private readonly TimeRemainUI countdown = new() { Anchor = Anchor.Middle };
    private readonly AdsButtonUI watchBtn = new(ButtonStyle.Green) { Width = 480, Height = 112, Anchor = Anchor.Middle };
    private readonly ShopPackBanner packBanner = new() { Active = false };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("plain"),
        new("running")
        {
            Prepare = static () =>
            {
                Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
                Lands.OnWatchAdGetBuff(static _ => { });
            },
        },
        new("pack bought") { Prepare = static () => Lands.OnPurchasePackBuff() },
    ];

    private static WorldLandService Lands => PlayerService.WorldLandService;

    public override void Initialize(object[] args)
    {
        LoadChangeDetail();
        LoadPack();
    }

    protected override Node Build()
    {
        var config = Lands.Config.AdConfig;
        timeBar.Add(countdown);
        watchBtn.Text = Text(LocalizeConstant.WORLD_AD_ADD_HOUR_X, config.TimePerAd / 3600);
        watchBtn.Clicked = OnClickWatch;
        return new ModalPanel(Text(LocalizeConstant.MORE_SOUL))
        {
            Hue = Hues.WorldLand,
            HasCloseButton = true,
            Children =
            [
                new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(MoneyType.soul), Palette.Edge, 220),
                new Label(Text(LocalizeConstant.WORLD_AD_BUFF_DES_X, config.IdleSoulMultiplier * 100), TextStyle.Message)
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                },
                new Row { Gap = 16, Children = [new Picture("icon_menu/clock") { Size = 58 }, new Box { Grow = 1, Children = [timeBar] }] },
                watchBtn,
                packBanner,
            ],
        };
    }

    protected override void Created()
    {
        WorldMessenger.Sub<WorldLandPackBought>(LoadPack).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(LoadChangeDetail).AddTo(this);
    }

    private void LoadChangeDetail()
    {
        watchBtn.SetSprite(Lands.Ads.CanWatch);
        var remainingTime = Lands.GetEndTimeAdBuff() - TimeService.CurrentTime;
        countdown.SetData(remainingTime, LoadBar, onTick: LoadBar);
        countdown.Active = remainingTime > TimeSpan.Zero;
        LoadBar();
    }

    private void LoadBar()
    {
        var remainingSeconds = (Lands.GetEndTimeAdBuff() - TimeService.CurrentTime).TotalSeconds;
        timeBar.Value = (float)(remainingSeconds / (Lands.Config.AdConfig.TimePerAd * Lands.Config.AdConfig.MaxPerDay));
        countdown.Active = remainingSeconds > 0;
    }

    private void LoadPack()
    {
        var offer = PlayerService.ShopService.GetOffers(PackType.world_land).FirstOrDefault();
        packBanner.Active = offer is not null;
        if (offer is not null)
        {
            packBanner.InitData(offer);
        }
    }

    private void OnClickWatch() => Lands.OnWatchAdGetBuff(isWatched =>
    {
        if (isWatched && IsAlive)
        {
            LoadChangeDetail();
        }
    });
}
