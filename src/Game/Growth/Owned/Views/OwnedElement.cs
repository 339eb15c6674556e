namespace Owned;

/// <summary>A card in the list of all items of a kind, with its state, its progress and a red dot.</summary>
public sealed class OwnedElement : OwnedCard
{
    private BaseButtonUI? quickEquipBtn;

    /// <summary>
    /// Called with the item's id, to let the player choose a slot for the item when all unlocked slots are full.
    /// </summary>
    public Action<int>? ChooseSlot { get; init; }

    public OwnedElement(OwnedItems items, int id)
        : base(items, id)
    {
    }

    protected override void LoadDetails()
    {
        SetProgress(Items.GetFragmentOwned(Id), Items.GetFragmentRequire(Items.GetLevel(Id)), Items.IsMaxLevel(Id));
        ShowProgress(Items.IsOwned(Id));
        IsTicked = Items.IsEquipped(Id);
        SetNoti(Items.CanShowNoti(Id));
        if (Items is not SlottedItems slotted)
        {
            return;
        }

        var canEquip = slotted.CanQuickEquip(Id) || slotted.CanReplace(Id);
        if (canEquip || quickEquipBtn is not null)
        {
            quickEquipBtn ??= Face.Add(new BaseButtonUI
            {
                Anchor = Anchor.TopRight,
                Offset = new Vector2(8, -8),
                Order = 3,
                Clicked = () =>
                {
                    if (slotted.CanReplace(Id))
                    {
                        ChooseSlot?.Invoke(Id);
                    }
                    else
                    {
                        slotted.TryQuickEquip(Id);
                    }
                },
                Children = [new Picture("icon_menu/add") { Size = 54 }],
            });
            quickEquipBtn.Active = canEquip;
        }
    }
}
