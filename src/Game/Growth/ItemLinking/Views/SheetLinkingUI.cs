using ItemLinking;
using Owned;

[assembly: SheetView<SheetLinkingWeaponUI>(SheetType.sheet_linking_gear_weapon)]
[assembly: SheetView<SheetLinkingSkillUI>(SheetType.sheet_linking_skill)]
[assembly: SheetView<SheetLinkingPetUI>(SheetType.sheet_linking_pet)]

namespace ItemLinking;

/// <summary>The link sets of weapons, skills or pets, in a tab of the modal of link sets.</summary>
public abstract class SheetLinkingUI(ItemLinkingType type) : Sheet
{
    private readonly LinkingSetsUI sets = new(type) { Grow = 1 };

    public override IReadOnlyList<Sample> Samples =>
    [
        .. OwnedSamples.MakeSheetSamples(ItemLinkingService.GetItems(type), null),
        new("enhanced") { Prepare = EnhanceAllSets },
    ];

    public override void WillEnter(object[] args) => sets.Open();

    protected override Node Build() => sets;

    private void EnhanceAllSets()
    {
        OwnedSamples.MakeSheetSamples(ItemLinkingService.GetItems(type), null)[1].Prepare!();
        PlayerService.ItemLinkingService.EnhanceAllLinking(type);
    }
}

public sealed class SheetLinkingWeaponUI() : SheetLinkingUI(ItemLinkingType.gear_weapon);

public sealed class SheetLinkingSkillUI() : SheetLinkingUI(ItemLinkingType.skill);

public sealed class SheetLinkingPetUI() : SheetLinkingUI(ItemLinkingType.pet);
