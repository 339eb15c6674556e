/*
 * Plays the reveal of a summoned batch and offers further summons in place, without opening the
 * modal again. Open carries the first batch in through a GachaDataReward, and Initialize hands it
 * to ShowItems, through which later batches go too. A click on a summon button shows one batch;
 * the auto button starts AutoGacha, which awaits ShowItems between summons. Two pieces of state
 * tie this together: autoGacha keeps the loop going and decides which buttons are visible, and
 * blockClick keeps clicks away while a batch is revealed.
 */
using Gacha;
using Sound;
using Tracking;

[assembly: ModalView<ModalGachaShowReward>(ModalType.modal_gacha_show_rewards, IsQueued = true)]

namespace Gacha;

/// <summary>Shows summoned items, and can summon more: once, or repeatedly until there are no gems left.</summary>
/// <remarks>
/// The player has the items before they are shown. Closing the modal early loses nothing, and stops repeated summons.
/// </remarks>
public sealed class ModalGachaShowReward : Modal
{
    /// <summary>
    /// The largest batch shown with large cards: 12 items still use largeItems, 13 use smallItems.
    /// </summary>
    private const int MaxLargeCards = 12;

    // The volume of the sound for repeated summons after the first one.
    private const float RepeatedSummonVolume = 0.5f;

    private readonly GachaService service = PlayerService.GachaService;
    private readonly ProcessLevelDetailUI processUI = new() { Width = 480, Anchor = Anchor.Top, Margin = (0, 186, 0, 0) };
    private readonly GachaRewardsUI largeItems = new(MaxLargeCards, 4, 208);
    private readonly GachaRewardsUI smallItems = new(GachaConstant.MAX_GACHA_AD_LEVEL, 6, 152);
    private readonly RayBackground rays = new() { Order = -2 };

    // Blocks clicks on everything but the stop button while items are being summoned and shown.
    private readonly WindowArea blockClick = new() { Touchable = true, Order = 1 };
    /// <summary>
    /// Its Order is above that of blockClick, so it stays clickable while the rest is covered.
    /// </summary>
    private readonly BaseButtonUI stopAutoGachaBtn = new(ButtonStyle.Red, Text(LocalizeConstant.STOP))
    {
        Width = 450,
        Height = 112,
        Anchor = Anchor.Bottom,
        Margin = (0, 0, 0, 318),
        Order = 2,
    };

    private readonly Label tapToCloseObj = new(Text(LocalizeConstant.TAP_TO_CLOSE), TextStyle.Message)
    {
        Anchor = Anchor.Bottom,
        Margin = (40, 0, 40, 116),
    };

    /// <summary>
    /// Build assigns the column that is shown. ShowButtons switches whatever is in this field, so
    /// it must run after Build.
    /// </summary>
    private Column buttons = new();

    // Whether summons are repeated until the player stops them.
    private bool autoGacha;

    public override IReadOnlyList<Sample> Samples =>
    [
        GachaSamples.MakeBatchSample("small", GachaType.pet, 11, 1),
        GachaSamples.MakeBatchSample("large", GachaType.gear, 35, 7),
        GachaSamples.MakeBatchSample("lucky", GachaType.skill, 35, 10),
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    private GachaType GachaType => Args is [GachaDataReward data] ? data.GachaType : GachaType.gear;

    /// <summary>Opens the modal with summoned items. Until it is open, nothing else can be summoned.</summary>
    public static async Task Open(GachaType gachaType, IReadOnlyList<ResourceItem> rewards)
    {
        var service = PlayerService.GachaService;
        service.IsShowReward = true;
        try
        {
            await UIService.OpenModalAsync(
                ModalType.modal_gacha_show_rewards, args: new GachaDataReward(gachaType, rewards));
        }
        finally
        {
            // Cleared in finally, so that a failed opening can't leave the flag set.
            service.IsShowReward = false;
        }
    }

    public override void Initialize(object[] args)
    {
        ShowButtons();
        if (args is [GachaDataReward data])
        {
            ShowItems(data.Rewards).Forget();
        }
    }

    /// <summary>
    /// Ends the loop in AutoGacha, which tests the flag before it pays for the next batch. The
    /// batch being shown is already the player's.
    /// </summary>
    public override void WillPopExit() => autoGacha = false;

    public override void DidPopExit() => FirebaseButtonClickTracker.LogGachaClose(GachaType.ToString());

    protected override Node Build()
    {
        stopAutoGachaBtn.Clicked = () =>
        {
            // Only the flag stops the loop. A batch being revealed plays to its end, and clicks
            // stay blocked until then, although the buttons are back at once.
            autoGacha = false;
            ShowButtons();
        };
        buttons = new Column
        {
            Anchor = Anchor.FillBottom,
            Margin = (70, 0, 70, 206),
            Gap = 36,
            Align = Anchor.Top,
            Children =
            [
                new Row
                {
                    Height = 132,
                    Gap = 30,
                    Align = Anchor.Fill,
                    Anchor = Anchor.FillTop,
                    Children =
                    [
                        new GachaButtonUI(service.GachaConfigData.General.Normal, ButtonStyle.Blue, 38)
                        {
                            // The service method is passed uncalled, so that OnClickSummon can
                            // refuse a click before anything is paid.
                            Clicked = () => OnClickSummon(service.GachaNormal, FirebaseButtonClickTracker.LogGachaNormal),
                        },
                        new GachaButtonUI(service.GachaConfigData.General.Premium, ButtonStyle.Green, 38)
                        {
                            Clicked = () => OnClickSummon(service.GachaPremium, FirebaseButtonClickTracker.LogGachaPremium),
                        },
                    ],
                },
                new GachaButtonUI(service.GachaConfigData.General.Premium, ButtonStyle.Violet, 34, Text(LocalizeConstant.AUTO_SUMMON))
                {
                    Grow = 0,
                    Width = 450,
                    Height = 118,
                    Clicked = OnClickAuto,
                },
            ],
        };
        return new Box
        {
            Anchor = Anchor.Fill,
            Children =
            [
                rays,
                new Ribbon(Text(GachaType.ToString())) { Offset = new(0, 62) },
                processUI,
                new ScalingBox
                {
                    Margin = (20, 268, 20, 572),

                    // When the tiles are enlarged, fewer small ones fit into a line. This height has room for the
                    // additional line.
                    ContentHeight = 1210,
                    MaxScale = 1.23f,
                    Children = [largeItems, smallItems],
                },
                new CurrencyMoneyIconUI(service.GachaConfigData.General.Premium.MoneyType)
                {
                    Anchor = Anchor.Bottom,
                    Margin = (0, 0, 0, 500),
                },
                buttons,
                tapToCloseObj,
                blockClick,
                stopAutoGachaBtn,
            ],
        };
    }

    private void OnClickSummon(Func<GachaType, ResultCodeWithRewards> summon, Action<string> reportClick)
    {
        // Two fingers can press two buttons at once.
        if (blockClick.Active)
        {
            return;
        }

        if (GachaButtonUI.Summon(GachaType, summon, reportClick) is { } rewards)
        {
            ShowItems(rewards).Forget();
        }
    }

    private void OnClickAuto()
    {
        if (blockClick.Active)
        {
            return;
        }

        // Tested before the loop, as AutoGacha ends without a message when a summon fails. The
        // popup appears only if not even the first batch can be paid.
        if (!service.CanGacha(service.GachaConfigData.General.Premium))
        {
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        FirebaseButtonClickTracker.LogGachaAuto(GachaType.ToString());
        AutoGacha().Forget();
    }

    private async Task AutoGacha()
    {
        // Set before the first summon, since the loop condition, ShowButtons and the end of
        // ShowItems read it.
        autoGacha = true;
        ShowButtons();
        // The flag is tested before GachaPremium, so a stop costs no further batch. With gems for
        // two batches, the first is shown with isRepeated false, the second with true, and the
        // third call fails and ends the loop.
        for (var isRepeated = false;
            autoGacha && service.GachaPremium(GachaType) is { LogicCode: LogicCode.SUCCESS } result;
            isRepeated = true)
        {
            await ShowItems(result.Rewards, isRepeated);
        }

        // When a summon fails, the flag is still set and the last ShowItems has left clicks
        // blocked, so both are reset here. Without that, only the stop button would remain usable.
        autoGacha = false;
        ShowButtons();
        blockClick.Active = false;
    }

    /// <param name="rewards">The summoned items.</param>
    /// <param name="isRepeated">Whether this is a repeated summon after the first one.</param>
    private async Task ShowItems(IReadOnlyList<ResourceItem> rewards, bool isRepeated = false)
    {
        var config = service.GachaConfigData;
        // Read anew for each batch, so that the bar follows the summons made while the modal is
        // open.
        var level = config.GetLevelGacha(service.GetNumberOfGacha(GachaType), out var expLeft);
        processUI.SetData(level, expLeft, config.GetGachaLevelUpRequire(level), level >= config.MaxGachaLevel);
        rays.LightColor = RarityService.GetColor(rewards.Max(static item => RarityService.GetRarity(item.ResourceType, item.ResourceId)));
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.gacha), isRepeated ? RepeatedSummonVolume : 1);
        // Blocked before the await, so that no click can start a second batch while this one is
        // revealed.
        blockClick.Active = true;
        largeItems.Active = rewards.Count <= MaxLargeCards;
        smallItems.Active = !largeItems.Active;
        await (largeItems.Active ? largeItems : smallItems).Show(rewards);
        // In a repeated run clicks stay blocked between batches; after a single one, or a stop
        // during the reveal, they are let through.
        blockClick.Active = autoGacha;
    }

    private void ShowButtons()
    {
        buttons.Active = tapToCloseObj.Active = !autoGacha;
        stopAutoGachaBtn.Active = autoGacha;
    }
}
