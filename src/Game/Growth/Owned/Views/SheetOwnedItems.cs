using Tutorial;
using UnlockFeature.Message;

namespace Owned;

/// <summary>A sheet with all items of one kind, below the slots for those that are equipped.</summary>
public abstract class SheetOwnedItems : Sheet
{
    private readonly OwnedItems items;
    private readonly MessageId? selectingMessage;
    private readonly OwnedItemsUI core;
    private readonly SlotChoicePanel board;
    private TabControl? pages;
    private int selecting = OwnedConstant.NONE;
    private bool isTutorial;

    /// <param name="selectingMessage">The message, with an id, that asks to let the player choose a slot.</param>
    protected SheetOwnedItems(OwnedItems items, MessageId? selectingMessage = null)
    {
        this.items = items;
        this.selectingMessage = selectingMessage;
        core = new OwnedItemsUI(items, OnSelect, BeginSelecting) { Grow = 1 };
        board = new SlotChoicePanel(items, CancelSelecting) { Grow = 1, Active = false };
    }

    public override IReadOnlyList<Sample> Samples => OwnedSamples.Of(items, selectingMessage);

    /// <summary>The slots, for the families that have some.</summary>
    protected IReadOnlyList<OwnedSlotUI> Slots { get; init; } = [];

    /// <summary>A second page beside the cards, with a switch above to change between them.</summary>
    protected TabPage? SecondPage { get; init; }

    /// <summary>The id of the item that tutorials point at, or -1.</summary>
    protected virtual int TutorialTarget => items.GetFirstOwned();

    /// <summary>Leads the player to equip something, step by step.</summary>
    public void ExecuteTutorial()
    {
        isTutorial = true;
        if (core.Find(TutorialTarget) is { } element)
        {
            TutorialHand.PointAt(this, element, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    public void HideTutorialHand()
    {
        isTutorial = false;
        TutorialHand.Hide(this);
    }

    public override void WillEnter(object[] args)
    {
        EndSelecting();
        pages?.Open(0);
        core.ScrollTo(args is [.., int id] ? id : OwnedConstant.NONE);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<OwnedItemsChange>(change =>
        {
            if (change.ResourceType == items.ResourceType)
            {
                LoadSlots();
            }
        }).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadSlots).AddTo(this);
        if (selectingMessage is { } message)
        {
            MessengerExtension.Sub(this, message, id => BeginSelecting((int)id));
        }

        foreach (var slot in Slots)
        {
            slot.Clicked = () => OnClickSlot(slot);
        }

        LoadSlots();
    }

    protected override Node Build()
    {
        var cards = new Column { Grow = 1, Anchor = Anchor.Fill, Children = [core, board] };
        return new Column
        {
            Children =
            [
                .. BuildHeader(),
                SecondPage is null ? cards : pages = new TabControl(FirstPage(cards), SecondPage) { Grow = 1, Margin = (0, 16, 0, 0) },
            ],
        };
    }

    /// <summary>What stands above the cards.</summary>
    protected virtual IReadOnlyList<Node> BuildHeader() => [];

    /// <summary>Shows what is in the slots now.</summary>
    protected virtual void LoadSlots()
    {
        foreach (var slot in Slots)
        {
            slot.LoadData();
        }
    }

    /// <summary>Lets the player choose a slot for something.</summary>
    private void BeginSelecting(int id)
    {
        pages?.Open(0);
        selecting = id;
        board.InitData(id);
        ShowSelecting(true);
        if (isTutorial)
        {
            TutorialHand.PointAt(this, Slots[0], TutorialHandDirection.right_up);
        }
    }

    private TabPage FirstPage(Node cards) =>
        new(TextOf(LocalizeConstant.FEATURE_NAME_X, items.ResourceType), cards) { Notification = items.Notifications[0] };

    private void OnSelect(int id) => ModalOwnedDetail.Open(items.ResourceType, id, isTutorial);

    private void CancelSelecting()
    {
        EndSelecting();
        if (isTutorial)
        {
            ExecuteTutorial();
        }
    }

    private void EndSelecting()
    {
        selecting = OwnedConstant.NONE;
        TutorialHand.Hide(this);
        ShowSelecting(false);
    }

    private void ShowSelecting(bool isSelecting)
    {
        core.Active = !isSelecting;
        board.Active = isSelecting;
        pages?.IsBusy = isSelecting;
        foreach (var slot in Slots)
        {
            slot.SetSelecting(isSelecting);
        }
    }

    private void OnClickSlot(OwnedSlotUI slot)
    {
        var slotted = (SlottedItems)items;
        if (!slotted.IsSlotUnlocked(slot.Slot))
        {
            OwnedSlotUI.ShowUnlockCondition(slotted, slot.Slot);
        }
        else if (selecting != OwnedConstant.NONE)
        {
            var id = selecting;
            EndSelecting();
            var code = slotted.Equip(id, slot.Slot).LogicCode;
            if (code != LogicCode.SUCCESS)
            {
                UIService.ShowLogicCodePopup(code);
            }
        }
        else if (slotted.GetInSlot(slot.Slot) is var id and not OwnedConstant.NONE)
        {
            ModalOwnedDetail.Open(items.ResourceType, id);
        }
    }
}
