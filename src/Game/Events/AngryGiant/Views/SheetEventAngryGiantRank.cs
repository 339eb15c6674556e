using EventAngryGiant;
using Gameplay;
using PubSub.Scope;
using Tutorial;
using Tutorial.Message;

[assembly: SheetView<SheetEventAngryGiantRank>(SheetType.sheet_event_angry_giant_rank)]

namespace EventAngryGiant;

/// <summary>The ranking of the Angry Giant event, and the button that starts a fight.</summary>
public sealed class SheetEventAngryGiantRank : Sheet
{
    private const int RowCount = 10;

    // Small gaps separate the positions that promote the player, that keep the rank and that demote the player.
    private const int LastPromotedPosition = 3;
    private const int LastUnchangedPosition = 7;
    private const float GroupGap = 4;

    private readonly EventAngryGiantService service = PlayerService.EventService.EventAngryGiantService;
    private readonly UIEventAngryGiantRankElement[] rows =
    [
        .. Enumerable.Range(0, RowCount).Select(static _ => new UIEventAngryGiantRankElement()),
    ];
    private readonly Label ruleTxt = new(TextStyle.Secondary) { Wraps = true, Align = TextAlign.Center };
    private readonly SpentButtonUI enterBattleBtn = new(MoneyType.event_angry_giant_key, Text("fight")) { Width = 560, Height = 120 };
    private readonly AdsButtonUI enterBattleByAdBtn = new(ButtonStyle.Blue, Text("fight")) { Width = 560, Height = 120 };

    public override IReadOnlyList<Sample> Samples => AngryGiantSamples.Create();

    public override void WillEnter(object[] args) => LoadRanking();

    public void ShowTutorialHandBattle() => TutorialHand.PointAt(this, enterBattleBtn, TutorialHandDirection.right_up);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override void Created()
    {
        enterBattleBtn.Clicked = OnClickEnterBattle;
        enterBattleByAdBtn.Clicked = () => service.WatchAdToGetKey(hasKey =>
        {
            if (hasKey)
            {
                OnClickEnterBattle();
            }
        });
        WorldMessenger.Sub<NewDayMessage>(LoadRanking).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (type == MoneyType.event_angry_giant_key)
            {
                LoadButtons();
            }
        }).AddTo(this);
    }

    protected override Node Build() => new Column
    {
        Gap = 16,
        Children =
        [
            new Column
            {
                Grow = 1,
                Gap = 6,
                Children =
                [
                    .. rows[..LastPromotedPosition],
                    new Spacer(GroupGap),
                    .. rows[LastPromotedPosition..LastUnchangedPosition],
                    new Spacer(GroupGap),
                    .. rows[LastUnchangedPosition..],
                ],
            },
            ruleTxt,
            new Box { Height = 120, Children = [CenterInParent(enterBattleBtn), CenterInParent(enterBattleByAdBtn)] },
        ],
    };

    private static Node CenterInParent(Node node)
    {
        node.Anchor = Anchor.Middle;
        return node;
    }

    private void LoadRanking()
    {
        foreach (var (row, entry) in rows.Zip(service.GetRankingPlayers()))
        {
            row.InitData(entry, service.Rank);
        }

        ruleTxt.Text = Text(service.Rank switch
        {
            EventAngryGiantRankType.tin => LocalizeConstant.LEAGUE_RULE_BOTTOM,
            EventAngryGiantRankType.diamond => LocalizeConstant.LEAGUE_RULE_TOP,
            _ => LocalizeConstant.LEAGUE_RULE,
        });
        LoadButtons();
    }

    private void LoadButtons()
    {
        var keys = PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key);
        var hasKey = PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.event_angry_giant_key, 1);
        enterBattleBtn.Active = hasKey || !service.KeyAds.CanWatch;
        enterBattleBtn.SetData($"{keys}/1", hasKey);
        enterBattleByAdBtn.Active = !enterBattleBtn.Active;
        enterBattleByAdBtn.SetData(service.KeyAds.DailyLimit - service.KeyAds.AdsLeft, service.KeyAds.DailyLimit, service.KeyAds.CanWatch);
    }

    private void OnClickEnterBattle()
    {
        switch (EventAngryGiantService.EnterBattleByKey().LogicCode)
        {
            case LogicCode.SUCCESS:
                UIService.LeaveBattle(() => EnterBattle().Forget());
                break;
            case LogicCode.NOT_ENOUGH_RESOURCES:
                UIService.ShowToastNotification(Text(LocalizeConstant.OUT_OF_LEAGUE_KEY));
                UIService.OpenModalAsync(ModalType.modal_not_enough_candy, args: MoneyType.event_angry_giant_key).Forget();
                break;
            case var code:
                UIService.ShowLogicCodePopup(code);
                break;
        }
    }

    private async Task EnterBattle()
    {
        WorldMessenger.Pub<TutorialScope, TutorialAngryGiantEnterBattle>(default);
        await UIService.CloseAllModalsAsync();
        await Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.event_angry_giant);
    }
}
