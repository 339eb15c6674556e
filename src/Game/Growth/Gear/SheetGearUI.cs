using Owned;
using PubSub.Scope;
using Tutorial.Message;

namespace Gear;

/// <summary>A sheet with all weapons or all armors.</summary>
public abstract class SheetGearUI(GearItems items, SheetType sheetType) : SheetOwnedItems(items)
{
    protected override int TutorialItemId => items.BestId;

    public override void DidEnter(object[] args) =>
        WorldMessenger.Pub<TutorialScope, SheetChildEquipmentOpened>(new SheetChildEquipmentOpened(sheetType));
}
