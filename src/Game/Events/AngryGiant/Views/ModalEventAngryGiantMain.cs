using Direction.Message;
using EventAngryGiant;
using PubSub.Scope;
using Tutorial.Message;

[assembly: ModalView<ModalEventAngryGiantMain>(ModalType.modal_event_angry_giant)]

namespace EventAngryGiant;

/// <summary>The modal of the Angry Giant event, with the ranking and the shop.</summary>
public sealed class ModalEventAngryGiantMain : Modal
{
    private readonly SheetCustomMenuBarController sheetCustomMenuBar = new(
        isFrame: false,
        new SheetTab(SheetType.sheet_event_angry_giant_rank, LocalizeConstant.RANKING),
        new SheetTab(SheetType.sheet_event_angry_giant_shop, "feature_name_shop"))
    {
        Height = 1270,
        Gap = 18,
    };

    private readonly Picture rankIcon = new() { Size = 150 };
    private readonly Label rankTxt = new(TextStyle.Title);
    private readonly TimeRemainUI timeRefreshDay = new(hasClock: true);

    public override IReadOnlyList<Sample> Samples => AngryGiantSamples.Create();

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(() => OnNewDay().Forget()).AddTo(this);
        LoadHeader();
        if (args is [GoToShopMessage message, ..])
        {
            sheetCustomMenuBar.GoToSheet(message.SheetType, message.TargetId);
        }
        else
        {
            sheetCustomMenuBar.GoToFirstSheet();
        }
    }

    public override void DidPushEnter() => WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(
        new TutorialOpenModalMessage(ModalType.modal_event_angry_giant));

    public void GoToFirstSheet() => sheetCustomMenuBar.GoToFirstSheet();

    protected override Node Build() => new ModalPanel(Text("feature_name_event_angry_giant"))
    {
        TitleIcon = "icon_currency/trophy",
        HasCloseButton = true,
        Hue = Hues.AngryGiant,
        Padding = (ModalPanel.SidePadding, 70, ModalPanel.SidePadding, ModalPanel.BottomPadding),
        Gap = 14,
        Children =
        [
            new Row
            {
                Gap = 24,
                Children =
                [
                    rankIcon,
                    new Column { Grow = 1, Gap = 12, Children = [rankTxt, timeRefreshDay] },
                    new CurrencyMoneyIconUI(MoneyType.candy) { Width = 230, Margin = (0, 70, 0, 0) },
                ],
            },
            sheetCustomMenuBar,
        ],
    };

    private async Task OnNewDay()
    {
        var message = PlayerService.EventService.EventAngryGiantService.OnEnterEventCalculate();
        LoadHeader();
        if (message.LogicCode == LogicCode.EVENT_ANGRY_GIANT_SEASON_ENDED)
        {
            await UIController.Modals.WaitForTransition();
            await UIService.CloseAllModalsAsync();
            await EventAngryGiantService.Open(message);
        }
        else
        {
            UIService.ShowRewards(message.Rewards, checkCondition: true, useActivity: false);
        }
    }

    private void LoadHeader()
    {
        var service = PlayerService.EventService.EventAngryGiantService;
        rankIcon.Key = LoadSpriteService.LoadAngryGiantRankIconBig(service.Rank);
        rankTxt.Text = Text($"{service.Rank}");
        timeRefreshDay.SetData(EventAngryGiantService.RemainTimeToRefreshDay, text: Text(LocalizeConstant.NEW_DAY_IN));
    }
}
