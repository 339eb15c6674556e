using Booster;
using Character;
using Direction;
using Direction.Message;
using Gameplay.Campaign;
using Tutorial.Message;
using UI.Message;
using UI.Model;

namespace UI;

/// <summary>The button that opens the training, and the panel that slides up above the main view.</summary>
public sealed class EnhanceStatsManager : Box
{
    private const float PanelTop = 600;
    private const float PanelBottom = 1620;
    private const float PopTime = 0.25f;
    private const float SlideWay = 160;
    private const float Side = 18;
    private const int LevelsWorthTheWay = 5;

    private readonly SheetEnhanceStats sheetEnhanceStats = new() { Grow = 1 };
    private readonly BaseButtonUI enhanceStatsButton;
    private readonly Box edge;
    private readonly ActivableToggler enhanceStatsToggler;
    private readonly Box sheetContainer;
    private Tween pop;
    private Tween lowering;
    private Action? popped;
    private double clicked = double.NegativeInfinity;

    public EnhanceStatsManager()
    {
        enhanceStatsButton = new BaseButtonUI(ButtonLook.Blue)
        {
            Width = 250,
            Height = 90,
            Anchor = Anchor.BottomRight,
            Children =
            [
                new Picture("stat_type/attack") { Size = 56 },
                new Label(Text(LocalizeConstant.MENU_TRAINING), TextStyle.Button),
            ],
        };
        enhanceStatsToggler = new ActivableToggler(enhanceStatsButton, new ActivableObjectUI(enhanceStatsButton));
        edge = new Box
        {
            Anchor = Anchor.FillBottom,
            Margin = (Side, 0, Side, Canvas.Height - Board.LowTop),
            Children = [new BoosterIconController { Anchor = Anchor.BottomLeft }, enhanceStatsButton],
        };
        sheetContainer = new Box
        {
            Active = false,
            Children =
            [
                new SheetPanel(Text(LocalizeConstant.MENU_TRAINING), new CloseTrainingUI(this))
                {
                    Dye = Hues.Swap(Hues.Home),
                    Children =
                    [
                        new PowerUI { Floats = true, Anchor = Anchor.TopLeft, Offset = new Vector2(34, 26) },
                        sheetEnhanceStats,
                    ],
                },
            ],
        };
        Children = [edge, sheetContainer];
    }

    /// <summary>Whether the panel is open, or about to be.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Called when it begins to open or to close.</summary>
    public Action? Toggled { get; set; }

    public void Initialize()
    {
        enhanceStatsButton.Clicked += OnClickEnhanceStatsButton;
        WorldMessenger.Sub<GoToEnhanceMessage>(GoToEnhanceSheet).AddTo(this);
        WorldMessenger.Sub<CloseMainMenu>(Close).AddTo(this);
        WorldMessenger.Sub<InMainMenu>(message =>
        {
            if (!message.Value)
            {
                Close();
            }
        }).AddTo(this);
        ToggleSheetEnhanceStats(false);
    }

    /// <summary>Gives the panel the room that it has in a window of this shape.</summary>
    public void Fit() => sheetContainer.Margin = SheetRoom.Place(PanelTop, Canvas.Height - PanelBottom);

    /// <summary>Keeps the buttons on the edge of the board, so far below its usual place.</summary>
    public void LowerButton(float way, float seconds)
    {
        lowering.Stop();
        lowering = Animate().OnRealTime().Run(edge.Position.Y, way, seconds,
            y => edge.Position = new Vector2(0, y), Ease.Snap);
    }

    /// <summary>What leads to the stat that helps against a boss, or none without the gold for it.</summary>
    public Node? FindWayToTrain() =>
        FindAffordable() is not { } stat ? null : IsOpen ? sheetEnhanceStats.ButtonOf(stat) : enhanceStatsButton;

    /// <summary>Opens the panel, with a stat to point at if there is one, or closes it.</summary>
    public void ToggleSheetEnhanceStats(bool value, params object[] args)
    {
        enhanceStatsToggler.Toggle(value);
        IsOpen = value;
        Toggled?.Invoke();
        if (!value)
        {
            // What an opening that is cut short would have begun never begins.
            popped = null;
            sheetEnhanceStats.WillExit();
            Pop(false, () => HasClosed(sheetContainer));
            if (!IsEnabled)
            {
                // Something else took the screen: it is not seen half open when that ends.
                EndPop();
            }

            return;
        }

        EndPop();
        WorldMessenger.Pub(default(EnhanceStatsOpened));
        if (sheetContainer.Active)
        {
            sheetEnhanceStats.OnEnter(args);
            return;
        }

        sheetEnhanceStats.WillEnter();
        sheetContainer.Position = new Vector2(0, SlideWay);
        sheetContainer.Active = true;
        Pop(true, () => sheetEnhanceStats.OnEnter(args));
    }

    protected override void Disabled() => EndPop();

    private static void HasClosed(Box panel)
    {
        panel.Active = false;
        WorldMessenger.Pub(default(EnhanceStatsClosed));
    }

    // Beside a wide battle one may be open where the panel comes.
    private static void CloseSheets()
    {
        if (!UIService.IsInMainMenu)
        {
            WorldMessenger.Pub(default(CloseMainMenu));
        }
    }

    // The cheaper of the two that decide most fights.
    private static StatType? FindAffordable()
    {
        var stats = PlayerService.PlayerStatsService;
        var stat = stats.GetCostEnhance(StatType.attack) < stats.GetCostEnhance(StatType.health) ? StatType.attack : StatType.health;
        return stats.CanPay(stat, LevelsWorthTheWay) ? stat : null;
    }

    // Who has something to train for the quest, or against a boss that has won, is shown what.
    private void OnClickEnhanceStatsButton()
    {
        // Who opens it with a double click wants it open.
        if (Clock.RealTime - clicked < Touch.DoubleClick)
        {
            return;
        }

        clicked = Clock.RealTime;
        CloseSheets();
        var quests = PlayerService.QuestService;
        if (!IsOpen && !quests.IsCurrentMainQuestClaimable() &&
            quests.GetMainQuestDataConfig(quests.GetCurrentMainQuestId(), out var quest) &&
            quest.DirectionType == DirectionType.enhance_stat)
        {
            ToggleSheetEnhanceStats(true, new GoToEnhanceMessage(quest.QuestData.TargetId));
        }
        else if (!IsOpen && PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP && FindAffordable() is { } stat)
        {
            ToggleSheetEnhanceStats(true, new GoToEnhanceMessage((int)stat));
        }
        else
        {
            ToggleSheetEnhanceStats(!IsOpen);
        }
    }

    private void Close()
    {
        if (IsOpen)
        {
            ToggleSheetEnhanceStats(false);
        }
    }

    private void GoToEnhanceSheet(GoToEnhanceMessage message)
    {
        CloseSheets();
        ToggleSheetEnhanceStats(true, message);
    }

    private void Pop(bool isComing, Action done)
    {
        pop.Stop();
        popped = done;
        pop = sheetContainer.Animate()
            .SlideTo(new Vector2(0, isComing ? 0 : SlideWay), isComing ? PopTime : PopTime / 2, isComing ? Ease.Out : Ease.In)
            .Then(EndPop);
    }

    private void EndPop()
    {
        pop.Stop();
        sheetContainer.Position = Vector2.Zero;
        var done = popped;
        popped = null;
        done?.Invoke();
    }

    private sealed class CloseTrainingUI(EnhanceStatsManager training) : CloseButtonUI
    {
        protected override void Close() => training.Close();
    }
}
