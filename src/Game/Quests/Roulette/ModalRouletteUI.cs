using Roulette;
using Sound;

[assembly: ModalView<ModalRouletteUI>(ModalType.modal_roulette)]

namespace Roulette;

/// <summary>Shows the wheel, the number of spins that are left today, and the buttons to spin.</summary>
public sealed class ModalRouletteUI : Modal
{
    private readonly SpinWheel spinWheel = new(Service.Prizes) { Anchor = Anchor.Top };
    private readonly NumberLabel spinLeftTxt = new(TextStyle.Strong with { Size = 38 });
    private readonly TimeRemainUI timeRefresh = new(hasClock: true) { Anchor = Anchor.Middle };
    private readonly MainButton spinFreeBtn = new(ButtonStyle.Green, Text(LocalizeConstant.FREE_SPIN)) { Anchor = Anchor.Top, Width = 540 };
    private readonly AdsButtonRemainUI adBtn = new() { Anchor = Anchor.Top, Height = 112, Width = 540 };

    // Covers the modal while the wheel turns, so that nothing in it can be clicked.
    private readonly Box blockTarget = new() { Floats = true, Anchor = Anchor.Fill, Order = 10, Touchable = true, Active = false };

    // The index of the prize at which the wheel will stop; -1 while it stands still.
    private int targetPrizeIndex = -1;
    private int tickingSoundId;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("free"),
        new("turning") { Prepare = static () => RunAfterOpening(static modal => modal.spinFreeBtn.Click()), Seconds = 2.5 },
        new("won") { Prepare = static () => RunAfterOpening(static modal => modal.spinFreeBtn.Click()), Seconds = 5 },
        new("for an ad") { Prepare = static () => Service.Spin() },
        new("waits")
        {
            Prepare = static () =>
            {
                Service.Spin();
                Service.Ads.CountWatchedAd();
            },
        },
    ];

    private static RouletteService Service => PlayerService.RouletteService;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(LoadData).AddTo(this);
        spinFreeBtn.Clicked = () => TurnWheel(Service.Spin());
        adBtn.Clicked = () => Service.SpinByAd(TurnWheel);
        FreezeGemsInHeader(true);
        LoadData();
    }

    public override void WillPopExit()
    {
        // If the player leaves before the wheel stops, the prize is shown at once.
        if (targetPrizeIndex >= 0)
        {
            spinWheel.Stop();
            Game.Sound.Stop(tickingSoundId);
            HandleOnSpinFinish();
        }
    }

    protected override void Destroyed() => FreezeGemsInHeader(false);

    protected override Node Build() => new ModalPanel(Text("feature_name_roulette"))
    {
        HasCloseButton = true,
        Padding = (ModalPanel.SidePadding, 122, ModalPanel.SidePadding, 44),
        Gap = 30,
        Children =
        [
            spinWheel,
            new Row
            {
                Gap = 20,
                Children =
                [
                    MakeInfoBox(0.85f, new Label(Text(LocalizeConstant.SPIN_LEFT), TextStyle.Body with { Color = Palette.Secondary })
                    {
                        Grow = 1,
                    }, spinLeftTxt),
                    MakeInfoBox(1, timeRefresh),
                ],
            },
            spinFreeBtn, adBtn, blockTarget,
        ],
    };

    private static Row MakeInfoBox(float widthShare, params Node[] content) => new()
    {
        Background = "ui/well",
        Height = 96,
        Grow = widthShare,
        Gap = 12,
        Padding = (26, 0, 26, 3),
        Children = [.. content],
    };

    private static void RunAfterOpening(Action<ModalRouletteUI> act) => Game.Current.Scene.Root.After(0.4, () =>
    {
        if (UIController.Modals.Current is ModalRouletteUI modal)
        {
            act(modal);
        }
    });

    // The prize is given before the wheel turns. The gems in the header only change afterwards, so as not to reveal it.
    private static void FreezeGemsInHeader(bool isFrozen) => UIController.ActivitiesHub.Find(ActivityType.activity_hub_main_menu)
        ?.Find<MainCurrencyUI>()?.Gems.IsFrozen = isFrozen;

    private void LoadData()
    {
        spinLeftTxt.Set(Service.SpinLeft, RouletteConstant.MAX_NUMBER_SPIN);
        timeRefresh.SetData(TimeService.GetTimeRemainEndOfDay, text: Text(LocalizeConstant.NEW_SPINS_IN));
        spinFreeBtn.Active = Service.CanSpinFree;
        adBtn.Active = !Service.CanSpinFree;
        var ads = Service.Ads;
        adBtn.SetData(ads.DailyLimit - ads.AdsLeft, ads.DailyLimit, ads.CanWatch, ads.RemainingCooldown, LoadData);

        // The grey button can still be clicked: it says why there is no ad now.
        adBtn.SetInteractable(true, changeSprite: false);
    }

    private void TurnWheel(int prizeIndex)
    {
        if (prizeIndex >= 0)
        {
            targetPrizeIndex = prizeIndex;
            blockTarget.Active = true;
            spinWheel.RotateIndex(prizeIndex, HandleOnSpinFinish);
            tickingSoundId = Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.roulette));
            LoadData();
        }
    }

    private void HandleOnSpinFinish()
    {
        var prize = Service.Prizes[targetPrizeIndex];
        targetPrizeIndex = -1;
        blockTarget.Active = false;

        // The header shows the gems with this prize, and then no others until the next one is known.
        FreezeGemsInHeader(false);
        FreezeGemsInHeader(true);
        UIService.ShowReward(prize);
    }
}
