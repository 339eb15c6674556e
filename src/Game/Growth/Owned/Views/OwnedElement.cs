namespace Owned;

/// <summary>One thing among all of its family: whether it is in use, its copies on the way to the next level, its news.</summary>
public sealed class OwnedElement : OwnedCard
{
    private BaseButtonUI? quickEquipBtn;

    /// <summary>Lets the player choose the slot when all are full.</summary>
    public Action<int>? ChooseSlot { get; init; }

    public OwnedElement(OwnedItems items, int id)
        : base(items, id)
    {
    }

    protected override void LoadMore()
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
