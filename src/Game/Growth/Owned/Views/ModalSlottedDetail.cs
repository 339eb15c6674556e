namespace Owned;

/// <summary>The page about something that the player takes along in a slot.</summary>
/// <param name="items">The family.</param>
/// <param name="selectingMessage">What asks the sheet, with the id, to let the player choose a slot.</param>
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
