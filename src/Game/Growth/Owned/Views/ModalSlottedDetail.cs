namespace Owned;

/// <summary>The modal with the details of an item that can be equipped in a slot: a skill or a pet.</summary>
/// <param name="selectingMessage">The message that makes the sheet ask for a slot. It carries the item's id.</param>
public abstract class ModalSlottedDetail(SlottedItems items, MessageId selectingMessage) : ModalOwnedDetail(items)
{
    protected override bool CanUnequip => true;

    protected override void OnClickEquip()
    {
        UIService.CloseModal(this, playAnimation: false);
        MessengerExtension.Pub(selectingMessage, Id);
    }

    protected override void OnClickRemove()
    {
        items.UnEquip(Id);
        UIService.CloseModal(this);
    }
}
