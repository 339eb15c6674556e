namespace Owned;

/// <summary>The detail window of an item that is equipped in a slot: a skill or a pet.</summary>
/// <param name="selectingMessage">The message, with the id, that asks the sheet for the choice of a slot.</param>
public abstract class ModalSlottedDetail(SlottedItems items, MessageId selectingMessage) : ModalOwnedDetail(items)
{
    protected override bool CanRemove => true;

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
