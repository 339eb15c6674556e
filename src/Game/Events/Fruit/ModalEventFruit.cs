using Direction;
using Events;

namespace EventFruit;

/// <summary>
/// The base class of the fruit events' modals: the fruit, how many summons the next one needs, and the gifts of the
/// season.
/// </summary>
public abstract class ModalEventFruit : Modal
{
    private const int SlotCount = 9;

    private readonly EventFruitService service;
    private readonly string titleKey;
    private readonly string hue;
    private readonly EventFruitUI[] fruits;
    private readonly SeasonTimeUI timeRemainUI = new();
    private readonly Label summonExchangeTxt = new(TextStyle.Heading) { Align = TextAlign.Center, Wraps = true };
    private readonly BaseButtonUI summonBtn;
    private readonly BaseButtonUI pickFruitBtn;
    private readonly MilestoneBar slider;
    private readonly Backdrop blockClick = new(0) { Floats = true, Order = 100, Active = false };

    /// <param name="service">The event.</param>
    /// <param name="titleKey">The key of the event's name.</param>
    /// <param name="hue">The hue of the modal.</param>
    /// <param name="makeFruit">Makes the fruit in the slot with a number.</param>
    protected ModalEventFruit(EventFruitService service, string titleKey, string hue, Func<int, EventFruitUI> makeFruit)
    {
        (this.service, this.titleKey, this.hue) = (service, titleKey, hue);
        fruits = [.. Enumerable.Range(1, SlotCount).Select(makeFruit)];
        foreach (var fruit in fruits)
        {
            fruit.Clicked = () => OnClickedPickFruit(fruit);
        }

        summonBtn = new BaseButtonUI(ButtonStyle.Green)
        {
            Grow = 1,
            Height = 124,
            Clicked = () => OnClickedSummonBtn().Forget(),
            Children =
            [
                new Picture("icon_menu/shop") { Size = 74 }, new Label(Text(LocalizeConstant.WAY_SUMMON), TextStyle.Title),
            ],
        };
        pickFruitBtn = new BaseButtonUI(ButtonStyle.Gold)
        {
            Grow = 1,
            Height = 124,
            Clicked = OnClickedPickRandomFruit,
            Children = [new Label(Text(LocalizeConstant.PICK_FRUIT), TextStyle.Title)],
        };
        pickFruitBtn.SetNoti(true);
        slider = new MilestoneBar(
            service.BonusRewards, service.IsClaimedBonusReward, HandleOnClaimBonusReward, Text(LocalizeConstant.THIS_SEASON));
    }

    /// <summary>The height of the scenery above the fruit, into which they can hop.</summary>
    protected virtual float SpaceAboveFruit => 84;

    /// <summary>The scenery behind the fruit.</summary>
    protected abstract IEnumerable<Node> Scenery { get; }

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(ShowToday).AddTo(this);
        WorldMessenger.Sub<ClockSetBackMessage>(ShowToday).AddTo(this);
        ShowToday();
    }

    protected override Node Build() => new ModalPanel(Text(titleKey))
    {
        Hue = hue,
        Width = 1000,
        HasCloseButton = true,
        Gap = 20,
        Children =
        [
            timeRemainUI,
            new Box
            {
                CornerRadius = 34,
                Clips = true,
                Fill = Palette.Inset,
                Children =
                [
                    .. Scenery,
                    new Grid
                    {
                        Columns = 3,
                        RowGap = 6,
                        Padding = (14, SpaceAboveFruit, 14, 18),
                        Align = Anchor.Fill,
                        Children = [.. fruits],
                    },
                ],
            },
            new Row
            {
                Gap = 20,
                Children =
                [
                    new Box
                    {
                        Width = 400,
                        Height = 124,
                        Padding = (20, 8),
                        Background = "ui/well",
                        Children = [summonExchangeTxt],
                    },
                    summonBtn, pickFruitBtn,
                ],
            },
            slider,
            blockClick,
        ],
    };

    /// <summary>Prepares a sample: starts an event, summons a number of times, and opens a number of fruit.</summary>
    protected static void PrepareSamplePlayer(EventType type, Func<EventFruitService> getService, int summonCount, int openFruitCount)
    {
        PlayerService.EventService.CheatSeasons(7, type);
        var service = getService();
        WorldMessenger.Pub(new Gacha.GachaMessage(default, summonCount));
        for (var slot = 1; slot <= openFruitCount; slot++)
        {
            service.ExchangeSummonToFruit((slot * 2) % SlotCount);
        }
    }

    private void ShowToday()
    {
        timeRemainUI.SetData(service.GetEventTime());
        service.FirstShowEvent();
        foreach (var fruit in fruits)
        {
            fruit.Initialize(service.IsClaimedSlotFruit(fruit.Id));
        }

        SetButtonsAndTexts();
        slider.UpdateData(service.TotalSummon);
    }

    private void SetButtonsAndTexts()
    {
        var stage = service.CanGetFruit();
        pickFruitBtn.Active = stage == PickFruitStage.CanPick;
        summonBtn.Active = !pickFruitBtn.Active;
        var color = pickFruitBtn.Active ? "green" : "red";
        summonExchangeTxt.Text = stage == PickFruitStage.PickAll ? Text(LocalizeConstant.FRUIT_ALL_PICKED) : Text(
            LocalizeConstant.EVENT_NEW_YEAR_SUMMON_X,
            $"\n<color={color}>{service.NumberSummonInDay}</color>/{service.NumberSummonRequired}");
    }

    private void OnClickedPickFruit(EventFruitUI fruit)
    {
        if (service.CanGetFruit() == PickFruitStage.NotEnoughSummon)
        {
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        var rewards = service.ExchangeSummonToFruit(fruit.Id);
        if (rewards.Count > 0)
        {
            blockClick.Active = true;
            fruit.OnOpenSucceed(() =>
            {
                blockClick.Active = false;
                UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
            });
            SetButtonsAndTexts();
        }
    }

    private void OnClickedPickRandomFruit()
    {
        var closedFruits = Array.FindAll(fruits, fruit => !service.IsClaimedSlotFruit(fruit.Id));
        OnClickedPickFruit(closedFruits[Game.VisualRandom.Next(closedFruits.Length)]);
    }

    private static async Task OnClickedSummonBtn()
    {
        await UIService.CloseAllModalsAsync();
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.summon, -1);
    }

    private void HandleOnClaimBonusReward(int summonRequired)
    {
        var rewards = service.ClaimBonusReward(summonRequired);
        slider.UpdateData(service.TotalSummon);
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
    }
}
