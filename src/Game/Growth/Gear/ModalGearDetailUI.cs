using Owned;

namespace Gear;

/// <summary>The modal with the details of a weapon or armor.</summary>
public abstract class ModalGearDetailUI(GearItems items) : ModalOwnedDetail(items)
{
    protected override IReadOnlyList<DetailSection> BuildSections() =>
    [
        new BonusSection(LocalizeConstant.WHEN_EQUIPPED, items, Id, level => items.GetEquippedEffects(Id, level)),
    ];

    protected override void OnClickEquip()
    {
        var code = items.Equip(Id).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }

        UIService.CloseModal(this);
    }
}
