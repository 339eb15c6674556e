using Gameplay.Dungeon;
using Gameplay.Mode.Dungeon;

namespace UI;

/// <summary>The view in which the player selects a card. It also shows the ring of the run.</summary>
public sealed class DungeonRingInteractUI : Column
{
    private const float TurnTime = 0.25f;
    private const float TurnDelay = 0.08f;

    private readonly ManagerModeDungeonRing mode;
    private readonly Label floorTxt = new(TextStyle.Title with { Size = 54 }) { Align = TextAlign.Center };
    private readonly DungeonRingProcessUI processUI = new();
    private readonly RingCreatingUI ringCreating = new(116);
    // The row of the cards to choose from.
    private readonly Row ringParent = new() { Gap = 24, Align = Anchor.Fill, Margin = (0, 16) };
    private readonly AdsButtonUI refreshCardBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.RING_DUNGEON_NEW_CARDS))
    {
        Grow = 1,
        Height = 116,
    };
    private readonly MainButton enterBattleBtn = new(ButtonStyle.Green, Text(LocalizeConstant.FIGHT)) { Grow = 1, Height = 116 };
    private readonly List<DungeonRingCardElement> ringCards = [];
    private RingDungeonCardData? selectedCard;

    public DungeonRingInteractUI(ManagerModeDungeonRing mode)
    {
        this.mode = mode;
        Margin = (44, 150, 44, 0);
        Gap = 20;
        refreshCardBtn.Clicked = () => Dungeons.WatchAdForCards(InitData);
        enterBattleBtn.Clicked = OnClickEnterBattle;
        Children =
        [
            floorTxt,
            processUI,
            new Row
            {
                Background = "ui/row",
                Padding = (18, 10, 18, 18),
                Gap = 20,
                Children =
                [
                    ringCreating,
                    new BaseButtonUI(ButtonStyle.Blue)
                    {
                        Width = 116,
                        Height = 96,
                        Children = [new Picture("icon_menu/info") { Size = 60 }],
                        Clicked = static () => UIService.OpenModalAsync(ModalType.modal_dungeon_ring_creating_detail).Forget(),
                    },
                ],
            },
            new Spacer(),
            new Label(Text(LocalizeConstant.RING_DUNGEON_CHOOSE_CARD), TextStyle.Title with { Color = Palette.Gold })
            {
                Align = TextAlign.Center,
            },
            ringParent,
            new Row { Gap = 28, Align = Anchor.Middle, Height = 116, Children = [refreshCardBtn, enterBattleBtn] },
            .. PlayerService.IsCheating ? [MakeCheats()] : Array.Empty<Node>(),
            new BaseButtonUI(ButtonStyle.Red, Text(LocalizeConstant.GIVE_UP))
            {
                Width = 320,
                Height = 96,
                Anchor = Anchor.Top,
                Margin = (0, 56, 0, 0),
                Clicked = () => UIService.OpenModalPopupWarning(mode.GiveUp, Text(LocalizeConstant.ARE_YOU_SURE_TO_QUIT)).Forget(),
            },
            new Spacer(),
        ];
    }

    private static DungeonService Dungeons => PlayerService.DungeonService;

    /// <summary>Shows the floor that the player is on.</summary>
    public void InitData()
    {
        if (Dungeons.RingRun is not { } run)
        {
            return;
        }

        selectedCard = null;
        floorTxt.Text = Text(LocalizeConstant.FLOOR_X, run.CurrentFloor);
        processUI.UpdateStage(run.CurrentFloor - 1);
        ringCreating.InitData(run.RingCreating);
        refreshCardBtn.Active = Dungeons.IsRingDungeonCanWatchAdRefreshCard();
        enterBattleBtn.Text = Text(run.IsSweep ? LocalizeConstant.SWEEP : LocalizeConstant.FIGHT);
        enterBattleBtn.SetSprite(interactable: false);
        ringCards.ForEach(static card => card.Destroy());
        ringCards.Clear();
        foreach (var (i, card) in run.RingDungeonCards.Index())
        {
            var element = ringParent.Add(new DungeonRingCardElement(card) { Grow = 1 });
            element.Clicked = () => OnCardSelect(element);

            // The card starts at half its width and not at 0. The text is rendered at the size at which it first
            // appears, and would be blurred for a moment.
            element.Scale = new Vector2(0.5f, 1);
            element.Alpha = 0;
            element.Animate().Delay(TurnDelay * i).ScaleTo(1, TurnTime, Ease.Out);
            element.Animate().Delay(TurnDelay * i).FadeTo(1, TurnTime / 2);
            ringCards.Add(element);
        }
    }

    private void OnCardSelect(DungeonRingCardElement selected)
    {
        selectedCard = selected.Card;
        enterBattleBtn.SetSprite(interactable: true);
        ringCards.ForEach(card => card.SetSelecting(card == selected));
    }

    private void OnClickEnterBattle()
    {
        if (mode.ChooseCard(selectedCard).LogicCode is var code and not LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
    }

    private Row MakeCheats() => new()
    {
        Gap = 16,
        Align = Anchor.Middle,
        Children =
        [
            MakeCheatButton("Other cards", () =>
            {
                Dungeons.OnRingDungeonRefreshCard();
                InitData();
            }),
            MakeCheatButton("Win", () => mode.CheatFloor(selectedCard, hasWon: true)),
            MakeCheatButton("Lose", () => mode.CheatFloor(selectedCard, hasWon: false)),
        ],
    };

    private static BaseButtonUI MakeCheatButton(string text, Action onClick) =>
        new(ButtonStyle.Violet, text) { Grow = 1, Height = 80, Clicked = onClick };
}
