using Booster;
using Character;
using Direction;
using Direction.Message;
using Gameplay.Campaign;
using Tutorial.Message;
using UI.Message;
using UI.Model;

namespace UI;

/// <summary>The button that opens the training of stats, and its panel, which slides up over the main screen.</summary>
public sealed class EnhanceStatsManager : Box
{
    private const float PanelTop = 600;
    private const float PanelBottom = 1620;
    private const float SlideTime = 0.25f;
    private const float SlideDistance = 160;
    private const float SideMargin = 18;
    private const int MinAffordableLevels = 5;

    private readonly SheetEnhanceStats sheetEnhanceStats = new() { Grow = 1 };
    private readonly BaseButtonUI enhanceStatsButton;
    private readonly Box buttonBox;
    private readonly ActivableToggler enhanceStatsToggler;
    private readonly Box sheetContainer;
    private Tween panelTween;
    private Tween buttonTween;
    private Action? onSlideEnd;
    private double lastClickTime = double.NegativeInfinity;

    public EnhanceStatsManager()
    {
        enhanceStatsButton = new BaseButtonUI(ButtonStyle.Blue)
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
        buttonBox = new Box
        {
            Anchor = Anchor.FillBottom,
            Margin = (SideMargin, 0, SideMargin, Canvas.Height - Board.DefaultTop),
            Children = [new BoosterIconController { Anchor = Anchor.BottomLeft }, enhanceStatsButton],
        };
        sheetContainer = new Box
        {
            Active = false,
            Children =
            [
                new SheetPanel(Text(LocalizeConstant.MENU_TRAINING), new CloseTrainingButton(this))
                {
                    PaletteSwap = Hues.GetPaletteSwap(Hues.Home),
                    Children =
                    [
                        new PowerUI { Floats = true, Anchor = Anchor.TopLeft, Offset = new Vector2(34, 26) },
                        sheetEnhanceStats,
                    ],
                },
            ],
        };
        Children = [buttonBox, sheetContainer];
    }

    /// <summary>Whether the panel is open, or about to be.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Called when the panel begins to open or to close.</summary>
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

    /// <summary>Fits the panel to the shape of the window.</summary>
    public void FitWindow() => sheetContainer.Margin = SheetLayout.GetMargin(PanelTop, Canvas.Height - PanelBottom);

    /// <summary>
    /// Lowers the buttons by this distance, together with the upper edge of the <see cref="Board"/>.
    /// </summary>
    public void LowerButtons(float distance, float seconds)
    {
        buttonTween.Stop();
        buttonTween = Animate().UseRealTime().Run(buttonBox.Position.Y, distance, seconds,
            y => buttonBox.Position = new Vector2(0, y), Ease.Snap);
    }

    /// <summary>The button that leads to training attack or health, or null without enough gold for that.</summary>
    public Node? FindTrainingButton() =>
        FindAffordable() is not { } stat ? null : IsOpen ? sheetEnhanceStats.FindButton(stat) : enhanceStatsButton;

    /// <summary>Opens or closes the panel. A <see cref="GoToEnhanceMessage"/> names a stat to point at.</summary>
    public void ToggleSheetEnhanceStats(bool isOpen, params object[] args)
    {
        enhanceStatsToggler.Toggle(isOpen);
        IsOpen = isOpen;
        Toggled?.Invoke();
        if (!isOpen)
        {
            // If the panel is still opening, this cancels the action that would run at the end of that animation.
            onSlideEnd = null;
            sheetEnhanceStats.WillExit();
            SlidePanel(false, () => OnClosed(sheetContainer));
            if (!IsEnabled)
            {
                // Another view covers the screen. The panel must not be half open when that view closes.
                EndSlide();
            }

            return;
        }

        EndSlide();
        WorldMessenger.Pub(default(EnhanceStatsOpened));
        if (sheetContainer.Active)
        {
            sheetEnhanceStats.OnEnter(args);
            return;
        }

        sheetEnhanceStats.WillEnter();
        sheetContainer.Position = new Vector2(0, SlideDistance);
        sheetContainer.Active = true;
        SlidePanel(true, () => sheetEnhanceStats.OnEnter(args));
    }

    protected override void Disabled() => EndSlide();

    private static void OnClosed(Box panel)
    {
        panel.Active = false;
        WorldMessenger.Pub(default(EnhanceStatsClosed));
    }

    // In a wide window, a sheet may be open beside the battle, where the panel will be.
    private static void CloseSheets()
    {
        if (!UIService.IsInMainMenu)
        {
            WorldMessenger.Pub(default(CloseMainMenu));
        }
    }

    // Returns the cheaper one of attack and health, or null if the player can't pay for several levels of it.
    private static StatType? FindAffordable()
    {
        var stats = PlayerService.PlayerStatsService;
        var stat = stats.GetCostEnhance(StatType.attack) < stats.GetCostEnhance(StatType.health) ? StatType.attack : StatType.health;
        return stats.CanPay(stat, MinAffordableLevels) ? stat : null;
    }

    // If the main quest asks for training, or the hero has lost to a boss, the tutorial hand points at a stat.
    private void OnClickEnhanceStatsButton()
    {
        // The second click of a double click must not close the panel again.
        if (Clock.RealTime - lastClickTime < Touch.DoubleClickSeconds)
        {
            return;
        }

        lastClickTime = Clock.RealTime;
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

    private void SlidePanel(bool isOpening, Action endAction)
    {
        panelTween.Stop();
        onSlideEnd = endAction;
        panelTween = sheetContainer.Animate()
            .MoveTo(new Vector2(0, isOpening ? 0 : SlideDistance), isOpening ? SlideTime : SlideTime / 2, isOpening ? Ease.Out : Ease.In)
            .Then(EndSlide);
    }

    private void EndSlide()
    {
        panelTween.Stop();
        sheetContainer.Position = Vector2.Zero;
        var endAction = onSlideEnd;
        onSlideEnd = null;
        endAction?.Invoke();
    }

    private sealed class CloseTrainingButton(EnhanceStatsManager training) : CloseButtonUI
    {
        protected override void Close() => training.Close();
    }
}
