using Notification;
using PubSub.Scope;
using Tutorial;
using Tutorial.Message;
using UI.Message;
using UnlockFeature;

namespace UI;

/// <summary>The menu at the bottom of the main screen, and the sheets that its buttons open.</summary>
public sealed class SheetMainMenuController : Box
{
    /// <summary>The y coordinate on the canvas at which the menu begins.</summary>
    public const float Top = 1756;

    private const float SlideTime = 0.25f;
    private const float SlideDistance = 160;

    private readonly SheetContainer sheetContainer = new() { Touchable = true };
    private readonly WindowArea battleCover = new() { Touchable = true };
    private readonly Box sheetArea;
    private readonly MenuButtonUI[] buttons;
    private readonly ActivableToggler[] togglers;
    private readonly ActivableToggleGroupMainMenu toggleGroup;
    private bool mustCloseAfterOpening;
    private double lastOpenTime = double.NegativeInfinity;

    public SheetMainMenuController()
    {
        buttons =
        [
            MakeButton(SheetType.sheet_hero, Hues.Home, "hero", LocalizeConstant.MENU_HERO, FeatureType.none, NotificationType.hero),
            MakeButton(SheetType.sheet_item, Hues.Items, "item", "feature_name_item", FeatureType.item, NotificationType.item),
            MakeButton(SheetType.sheet_dungeon, Hues.Dungeons, "dungeon", "feature_name_dungeon", FeatureType.dungeon,
                NotificationType.dungeon),
            MakeButton(SheetType.sheet_expedition, Hues.Expedition, "expedition", "feature_name_expedition", FeatureType.expedition,
                NotificationType.expedition),
            MakeButton(SheetType.sheet_shop, Hues.Shop, "shop", "feature_name_shop", FeatureType.shop, NotificationType.shop),
        ];
        foreach (var button in buttons.Skip(1))
        {
            button.Add(new Node
            {
                Width = 4,
                Height = 108,
                Floats = true,
                Anchor = Anchor.BottomLeft,
                Offset = new Vector2(-2, -28),
                Fill = Palette.Ink.WithAlpha(0x99),
            });
        }

        togglers = [.. buttons.Select(static button => new ActivableToggler(button, button, isLocked: true))];
        toggleGroup = new ActivableToggleGroupMainMenu(this, togglers);
        sheetArea = new Box { Active = false, Children = [battleCover, sheetContainer] };
        sheetContainer.Margin = (0, 0, 0, Canvas.Height - Top - 24);
        Children =
        [
            sheetArea,
            new WindowArea
            {
                TopEdge = Top,
                Background = "ui/bottom_menu",
                Touchable = true,
                Children =
                [
                    // Centred in the window, not on the canvas: a button stays under the pointer when the canvas moves
                    // aside.
                    new Row
                    {
                        Anchor = Anchor.Bottom,
                        Width = Canvas.Width,
                        Height = Canvas.Height - Top,
                        Align = Anchor.BottomLeft,
                        Children = buttons,
                    },
                ],
            },
        ];
    }

    /// <summary>The sheet that is open, or none.</summary>
    public SheetType ActiveType => sheetContainer.ActiveType;

    /// <summary>Publishes that no sheet is open.</summary>
    public void Initialize() => OnInMainMenuChange(true);

    /// <summary>
    /// Opens a sheet with arguments. If it is open already, it only gets the arguments. Returns false if it can't open
    /// now.
    /// </summary>
    public bool GoToSheet(SheetType sheetType, params object[] args)
    {
        if (sheetContainer.IsInTransition || Find(sheetType) is not { } button)
        {
            return false;
        }

        if (button.Find<UIUnlockFeature>() is { IsLocked: true } lockButton)
        {
            lockButton.Click();
            return false;
        }

        Open(sheetType, args).Forget();
        return true;
    }

    /// <summary>Closes the open sheet, or one that is just opening.</summary>
    public void CloseAllSheet()
    {
        if (sheetContainer.IsInTransition)
        {
            mustCloseAfterOpening = true;
            return;
        }

        HideSheets(SheetType.none);
        OnInMainMenuChange(true);
    }

    /// <summary>Moves the sheets to their position for the current size of the window.</summary>
    public void FitWindow()
    {
        sheetArea.Margin = SheetLayout.GetMargin();
        battleCover.Active = !SheetLayout.IsBesideBattle;
        battleCover.Margin = (0, Board.RaisedTop, 0, 0);
    }

    /// <summary>Shows the pointing hand at a button of the menu.</summary>
    public void ShowTutorialHand(SheetType sheetType)
    {
        if (Find(sheetType) is { } button)
        {
            TutorialHand.PointAt(this, button, TutorialHandDirection.right_down);
        }
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    private static void OnInMainMenuChange(bool isInMainMenu)
    {
        UIService.IsInMainMenu = isInMainMenu;
        WorldMessenger.Pub(new InMainMenu(isInMainMenu));
    }

    private MenuButtonUI MakeButton(SheetType sheet, string hue, string icon, string name, FeatureType feature,
        NotificationType notification)
    {
        var button = new MenuButtonUI(sheet, $"icon_menu/{icon}", Text(name)) { Grow = 1, PaletteSwap = Hues.GetPaletteSwap(hue) };
        button.SetOnClick(OnClickSheetBtn);
        button.Add(new NotificationObserver(notification));
        if (feature != FeatureType.none)
        {
            button.Add(new UIUnlockFeature(feature) { DimmedNode = button.Find<Column>() });
        }

        return button;
    }

    private MenuButtonUI? Find(SheetType sheetType) =>
        Array.Find(buttons, button => button.SheetType == sheetType && button.Active);

    private void OnClickSheetBtn(MenuButtonUI button)
    {
        if (sheetContainer.IsInTransition)
        {
            return;
        }

        if (button.SheetType == ActiveType)
        {
            // The second click of a double click must not close the sheet that the first one has opened.
            if (Clock.RealTime - lastOpenTime > Touch.DoubleClickSeconds)
            {
                OnInMainMenuChange(true);
                HideSheets(ActiveType);
            }
        }
        else
        {
            lastOpenTime = Clock.RealTime;
            Open(button.SheetType, []).Forget();
        }
    }

    private async Task Open(SheetType type, object[] args)
    {
        if (type == ActiveType)
        {
            sheetContainer.EnterAgain(args);
            return;
        }

        OnInMainMenuChange(false);
        SlideIn();
        try
        {
            // Without an animation, the sheet is open right after this call.
            await sheetContainer.Show(type, playAnimation: false, args);
            HighlightActiveButton();
            WorldMessenger.Pub<TutorialScope, MainSheetOpenedMessage>(new MainSheetOpenedMessage(type));
        }
        finally
        {
            if (mustCloseAfterOpening || ActiveType == SheetType.none)
            {
                CloseAllSheet();
            }
        }
    }

    /// <param name="closedSheet">The sheet to name in MainSheetClosedMessage: the one that closes, or none if all do.</param>
    private void HideSheets(SheetType closedSheet)
    {
        mustCloseAfterOpening = false;
        sheetContainer.Hide(playAnimation: false).Forget();
        sheetArea.Active = false;
        HighlightActiveButton();
        WorldMessenger.Pub<TutorialScope, MainSheetClosedMessage>(new MainSheetClosedMessage(closedSheet));
    }

    // Only the first sheet slides in. Changing to another one is not animated.
    private void SlideIn()
    {
        if (!sheetArea.Active)
        {
            sheetArea.Active = true;
            sheetArea.Position = new Vector2(0, SlideDistance);
            sheetArea.Animate().MoveTo(Vector2.Zero, SlideTime, Ease.Out);
        }
    }

    private void HighlightActiveButton() =>
        toggleGroup.OnClick(
            Array.FindIndex(buttons, button => button.SheetType == ActiveType) is >= 0 and var activeIndex ? togglers[activeIndex] : null);
}
