using Tutorial;
using UnlockFeature.Message;

namespace Owned;

/// <summary>A sheet with all items of one kind. Skills and pets also have slots for those that are equipped.</summary>
public abstract class SheetOwnedItems : Sheet
{
    private readonly OwnedItems items;
    private readonly MessageId? selectingMessage;
    private readonly OwnedItemsUI itemList;
    private readonly SlotChoicePanel slotChoice;
    private TabControl? pages;
    private int selectedId = OwnedConstant.NONE;
    private bool isTutorial;

    /// <param name="selectingMessage">The message that asks the player for a slot. It carries the item's id.</param>
    protected SheetOwnedItems(OwnedItems items, MessageId? selectingMessage = null)
    {
        this.items = items;
        this.selectingMessage = selectingMessage;
        itemList = new OwnedItemsUI(items, OnSelect, BeginSlotChoice) { Grow = 1 };
        slotChoice = new SlotChoicePanel(items, CancelSlotChoice) { Grow = 1, Active = false };
    }

    public override IReadOnlyList<Sample> Samples => OwnedSamples.MakeSheetSamples(items, selectingMessage);

    /// <summary>The slots in which these items are equipped; empty for weapons and armors.</summary>
    protected IReadOnlyList<OwnedSlotUI> Slots { get; init; } = [];

    /// <summary>A second page beside the one with the cards. Tabs above them switch between both.</summary>
    protected TabPage? SecondPage { get; init; }

    /// <summary>The id of the item that tutorials point at, or -1.</summary>
    protected virtual int TutorialItemId => items.GetFirstOwnedId();

    /// <summary>Lets the tutorial hand lead the player to equip an item, step by step.</summary>
    public void ExecuteTutorial()
    {
        isTutorial = true;
        if (itemList.Find(TutorialItemId) is { } element)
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
        EndSlotChoice();
        pages?.Open(0);
        itemList.ScrollTo(args is [.., int id] ? id : OwnedConstant.NONE);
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
            MessengerExtension.Sub(this, message, id => BeginSlotChoice((int)id));
        }

        foreach (var slot in Slots)
        {
            slot.Clicked = () => OnClickSlot(slot);
        }

        LoadSlots();
    }

    protected override Node Build()
    {
        var cards = new Column { Grow = 1, Anchor = Anchor.Fill, Children = [itemList, slotChoice] };
        return new Column
        {
            Children =
            [
                .. BuildHeader(),
                SecondPage is null ? cards : pages = new TabControl(MakeFirstPage(cards), SecondPage) { Grow = 1, Margin = (0, 16, 0, 0) },
            ],
        };
    }

    /// <summary>Builds the nodes above the cards.</summary>
    protected virtual IReadOnlyList<Node> BuildHeader() => [];

    /// <summary>Shows what is in the slots now.</summary>
    protected virtual void LoadSlots()
    {
        foreach (var slot in Slots)
        {
            slot.LoadData();
        }
    }

    /// <summary>Lets the player choose a slot for an item.</summary>
    private void BeginSlotChoice(int id)
    {
        pages?.Open(0);
        selectedId = id;
        slotChoice.InitData(id);
        ShowSlotChoice(true);
        if (isTutorial)
        {
            TutorialHand.PointAt(this, Slots[0], TutorialHandDirection.right_up);
        }
    }

    private TabPage MakeFirstPage(Node cards) =>
        new(TextOf(LocalizeConstant.FEATURE_NAME_X, items.ResourceType), cards) { Notification = items.Notifications[0] };

    private void OnSelect(int id) => ModalOwnedDetail.Open(items.ResourceType, id, isTutorial);

    private void CancelSlotChoice()
    {
        EndSlotChoice();
        if (isTutorial)
        {
            ExecuteTutorial();
        }
    }

    private void EndSlotChoice()
    {
        selectedId = OwnedConstant.NONE;
        TutorialHand.Hide(this);
        ShowSlotChoice(false);
    }

    private void ShowSlotChoice(bool isChoosingSlot)
    {
        itemList.Active = !isChoosingSlot;
        slotChoice.Active = isChoosingSlot;
        pages?.HidesButtons = isChoosingSlot;
        foreach (var slot in Slots)
        {
            slot.SetSelecting(isChoosingSlot);
        }
    }

    private void OnClickSlot(OwnedSlotUI slot)
    {
        var slottedItems = (SlottedItems)items;
        if (!slottedItems.IsSlotUnlocked(slot.Slot))
        {
            OwnedSlotUI.ShowUnlockCondition(slottedItems, slot.Slot);
        }
        else if (selectedId != OwnedConstant.NONE)
        {
            var id = selectedId;
            EndSlotChoice();
            var code = slottedItems.Equip(id, slot.Slot).LogicCode;
            if (code != LogicCode.SUCCESS)
            {
                UIService.ShowLogicCodePopup(code);
            }
        }
        else if (slottedItems.GetIdInSlot(slot.Slot) is var id and not OwnedConstant.NONE)
        {
            ModalOwnedDetail.Open(items.ResourceType, id);
        }
    }
}
