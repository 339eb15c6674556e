using Owned;
using PubSub.Scope;
using Tutorial.Message;

namespace Gear;

/// <summary>All gear of one kind.</summary>
public abstract class SheetGearUI(GearItems items, SheetType sheetType) : SheetOwnedItems(items)
{
    protected override int TutorialTarget => items.BestId;

    public override void DidEnter(object[] args) =>
        WorldMessenger.Pub<TutorialScope, SheetChildEquipmentOpened>(new SheetChildEquipmentOpened(sheetType));
}
