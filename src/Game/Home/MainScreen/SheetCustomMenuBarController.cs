using Notification;
using PubSub.Scope;
using Tracking;
using Tutorial;
using Tutorial.Message;
using UnlockFeature;
using UnlockFeature.Message;

namespace UI;

/// <summary>A tab bar, and the sheet of the selected tab below it.</summary>
public class SheetCustomMenuBarController : Column
{
    private readonly SheetContainer sheetContainer = new() { Grow = 1 };
    private readonly ButtonSheetUI[] buttons;
    private readonly Row bar;
    private readonly bool isFrame;
    private ButtonSheetUI? currentButtonSheet;

    /// <param name="isFrame">Whether it is the frame of a sheet of the main screen, with a close button.</param>
    /// <param name="tabs">The tabs. Those that are not offered are hidden.</param>
    public SheetCustomMenuBarController(bool isFrame, params IReadOnlyList<SheetTab> tabs)
    {
        this.isFrame = isFrame;
        buttons = [.. tabs.Select(MakeButton)];
        bar = isFrame
            ? new Row { Margin = (21, 0, 128, -12), Gap = 12, Align = Anchor.BottomLeft, Order = 1, Children = buttons }
            : new Row { Gap = 12, Children = buttons };
        Children = isFrame
            ?
            [
                bar,
                new Panel { Grow = 1, Padding = (28, 30, 28, 0), Children = [sheetContainer] },
                new CloseSheetButtonUI { Floats = true, Anchor = Anchor.TopRight, Margin = (0, 18, 16, 0), Order = 2 },
            ]
            : [bar, sheetContainer];
    }

    /// <summary>Whether tutorials get a message when a tab opens.</summary>
    public bool PubEvent { get; init; } = true;

    /// <summary>The sheet of the selected tab, or none.</summary>
    public SheetType CurrentSheetType => currentButtonSheet?.SheetType ?? SheetType.none;

    /// <summary>Opens the last selected tab, or the first one. Called each time before the bar appears.</summary>
    public void WillEnter(params object[] args)
    {
        Refresh();
        if (currentButtonSheet is not { Active: true })
        {
            GoToFirstSheet();
        }
        else
        {
            Open(currentButtonSheet, args);
        }
    }

    public void GoToFirstSheet() => Open(Array.Find(buttons, CanOpen));

    /// <summary>
    /// Opens the tab of a sheet. If the tab is locked, a toast says what unlocks it. If it can't be opened, the current
    /// tab stays open, or the first available one opens.
    /// </summary>
    public void GoToSheet(SheetType sheetType, params object[] args)
    {
        if (Find(sheetType) is { } button)
        {
            Open(button, args);
            return;
        }

        Array.Find(buttons, tab => tab.SheetType == sheetType && tab.Active)?.Find<UIUnlockFeature>()?.Click();
        if (currentButtonSheet is not { Active: true })
        {
            GoToFirstSheet();
        }
    }

    /// <summary>Opens the tab of the sheet type in the first argument, or else enters the current tab again.</summary>
    public void ForceGoToSheet(params object[] args) =>
        Open((args is [SheetType type, ..] ? Find(type) : null) ?? currentButtonSheet, args);

    public bool IsSheetTypeInThis(SheetType sheetType) => Find(sheetType) is not null;

    /// <summary>Shows the pointing hand at a tab.</summary>
    public void ShowTutorialHand(SheetType sheetType)
    {
        if (Find(sheetType) is { } button)
        {
            TutorialHand.PointAt(this, button, TutorialHandDirection.left_up);
        }
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override void Created() => WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);

    private static void SendTrackingClickButton(SheetType sheetType)
    {
        switch (sheetType)
        {
            case SheetType.sheet_hero_infor:
                FirebaseButtonClickTracker.LogHeroInfo();
                break;
            case SheetType.sheet_mastery:
                FirebaseButtonClickTracker.LogHeroMastery();
                break;
            case SheetType.sheet_relic:
                FirebaseButtonClickTracker.LogHeroRelic();
                break;
            case SheetType.sheet_trait:
                FirebaseButtonClickTracker.LogHeroTrait();
                break;
            case SheetType.sheet_character:
                FirebaseButtonClickTracker.LogHeroCharacter();
                break;
            case SheetType.sheet_summon:
                FirebaseButtonClickTracker.LogShopGacha();
                break;
            case SheetType.sheet_shop_bundles:
                FirebaseButtonClickTracker.LogShopBundle();
                break;
            case SheetType.sheet_shop_periodic:
                FirebaseButtonClickTracker.LogShopLimited();
                break;
            case SheetType.sheet_shop_special:
                FirebaseButtonClickTracker.LogShopSpecial();
                break;
            case SheetType.sheet_skill:
                FirebaseButtonClickTracker.LogMainMenuSkillGallery();
                break;
            case SheetType.sheet_pet:
                FirebaseButtonClickTracker.LogMainMenuPet();
                break;
            case SheetType.sheet_equipment or SheetType.sheet_weapon:
                FirebaseButtonClickTracker.LogButtonClick(FirebaseButtonCategory.EQUIPMENT, FirebaseButtonName.WEAPON);
                break;
            case SheetType.sheet_armor:
                FirebaseButtonClickTracker.LogButtonClick(FirebaseButtonCategory.EQUIPMENT, FirebaseButtonName.ARMOR);
                break;
            case SheetType.sheet_ring:
                FirebaseButtonClickTracker.LogButtonClick(FirebaseButtonCategory.EQUIPMENT, FirebaseButtonName.CHIPSET);
                break;
        }
    }

    /// <summary>Updates which tabs are visible.</summary>
    private void Refresh()
    {
        foreach (var button in buttons)
        {
            button.Get<ButtonVisibility>()!.Refresh();
        }

        // A single tab is hidden, as there is nothing to choose, except in a frame, where it serves as the title.
        bar.Active = isFrame || buttons.Count(static button => button.Active) > 1;
    }

    private ButtonSheetUI MakeButton(SheetTab tab)
    {
        var name = Text(tab.Name);
        var button = isFrame ? new ButtonHeroTabUI(tab.Sheet, name) : new ButtonSheetUI(tab.Sheet, name);

        // A longer name gets more room, so that all names are written in the same size.
        button.Grow = isFrame ? 12 + name.Length : 1;
        button.MaxWidth = isFrame ? 303 : float.PositiveInfinity;
        button.SetOnClick(clicked => Open(clicked));
        button.Add(new ButtonVisibility { IsOffered = tab.IsOffered });
        button.Add(new NotificationObserver(tab.Notification));
        if (tab.Feature != FeatureType.none)
        {
            button.Add(new UIUnlockFeature(tab.Feature)
            {
                DimmedNode = button.Find<Label>(),
                LockSize = 42,

                // The lock takes the corner of the red dot, because there is no room beside the name.
                Align = Anchor.TopRight,
                Padding = (0, -22, -12, 0),
            });
        }

        return button;
    }

    private ButtonSheetUI? Find(SheetType sheetType) =>
        Array.Find(buttons, button => button.SheetType == sheetType && CanOpen(button));

    private static bool CanOpen(ButtonSheetUI button) =>
        button.Active && button.Find<UIUnlockFeature>() is not { IsLocked: true };

    private void Open(ButtonSheetUI? button, params object[] args)
    {
        if (button is not null && !sheetContainer.IsInTransition)
        {
            OpenAsync(button, args).Forget();
        }
    }

    private async Task OpenAsync(ButtonSheetUI button, object[] args)
    {
        var type = button.SheetType;
        var isOpen = type == sheetContainer.ActiveType;
        if (isOpen)
        {
            sheetContainer.EnterAgain(args);
        }
        else
        {
            // Without an animation, the sheet is open right after this call. If the sheet cannot be created, Show throws,
            // and the selected tab stays the same.
            await sheetContainer.Show(type, playAnimation: false, args);
            currentButtonSheet = button;
            foreach (var tab in buttons)
            {
                tab.SetStateButton(tab == button);
            }
        }

        if (PubEvent)
        {
            WorldMessenger.Pub<TutorialScope, SheetOpened>(new SheetOpened(type));
        }

        if (!isOpen)
        {
            SendTrackingClickButton(type);
        }
    }
}
