using Relic;
using Relic.Message;
using Treasures;
using Tutorial;

[assembly: SheetView<SheetRelicUI>(SheetType.sheet_relic)]

namespace UI;

/// <summary>The sheet with the player's relics, sorted by kind, and the button that finds another one.</summary>
public sealed class SheetRelicUI : Sheet
{
    private readonly TreasureOverview overview = new(Relics.Relics, columns: 7, cardSize: 132)
    {
        PaletteSwap = Hues.GetPaletteSwap(Hues.Relics),
    };
    private readonly SpentButtonUI findRelicBtn = new(MoneyType.relic, Text(LocalizeConstant.RELIC_FIND)) { Grow = 1.3f, Height = 92 };
    private readonly Label allFoundTxt = new(TextOf(LocalizeConstant.LOGIC_CODE, LogicCode.RELIC_UNLOCKED_ALL_RELIC), TextStyle.Secondary)
    {
        Grow = 1.3f,
        Align = TextAlign.Center,
        Wraps = true,
        MaxLines = 2,
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("none"),
        new("first") { Prepare = static () => FindRelics(1) },
        new("some") { Prepare = static () => FindRelics(11) },
        new("all") { Prepare = static () => FindRelics(28) },
    ];

    private static RelicService Relics => PlayerService.RelicService;

    public override void WillEnter(object[] args) => Reload();

    /// <summary>Lets the tutorial hand point at the button that finds a relic.</summary>
    public void ShowTutorialHand() => TutorialHand.PointAt(this, findRelicBtn, TutorialHandDirection.right_down, afterFrames: 2);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build()
    {
        findRelicBtn.Clicked = OnClickFindRelic;
        overview.Grow = 1;
        return new Column
        {
            Gap = 16,
            Children =
            [
                overview,
                new SheetActionBar
                {
                    Children =
                    [
                        new CurrencyMoneyIconUI(MoneyType.relic) { Width = 236 },
                        new OpenModalButtonUI(ModalType.modal_relic_collection, ButtonStyle.Blue, Text(LocalizeConstant.RELIC_COLLECTION))
                        {
                            Grow = 1,
                            Height = 92,
                        },
                        findRelicBtn,
                        allFoundTxt,
                    ],
                },
            ],
        };
    }

    protected override void Created()
    {
        WorldMessenger.Sub<RelicEquippedMessage>(message => overview.Select((int)message.RelicType)).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (IsEnabled && type == MoneyType.relic)
            {
                LoadFindRelicCost();
            }
        }).AddTo(this);
    }

    // Finds relics for a sample, and raises those found first the most.
    private static void FindRelics(int count)
    {
        var moneyService = PlayerService.MoneyService;
        moneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.C, 1));
        for (var i = 0; i < count; i++)
        {
            Relics.UnlockNewRelic(out var relic);
            for (var level = 0; level < 5 * (count - i - 1); level++)
            {
                Relics.Relics.Enhance(relic);
            }
        }

        moneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 96));
    }

    private void Reload()
    {
        overview.Reload();
        LoadFindRelicCost();
    }

    private void LoadFindRelicCost()
    {
        findRelicBtn.Active = Relics.GetFindCost(out var cost);
        allFoundTxt.Active = !findRelicBtn.Active;
        findRelicBtn.SetData(cost, Relics.CanFind());
        findRelicBtn.SetNoti(Relics.CanFind());
    }

    private void OnClickFindRelic()
    {
        var code = Relics.UnlockNewRelic(out var relicId).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        LoadFindRelicCost();
        overview.Select(Relics.Relics.Find(relicId)!.Kind);
        UIService.OpenModalAsync(ModalType.modal_relic_new_unlocked, args: relicId).Forget();
    }
}
