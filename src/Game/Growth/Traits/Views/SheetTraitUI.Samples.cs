namespace Trait;

public partial class SheetTraitUI
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("new"),
        new("drawn") { Prepare = static () => DrawTraits(1) },
        new("kept") { Prepare = static () => DrawTraits(60) },
    ];

    private static void DrawTraits(int times)
    {
        var service = PlayerService.TraitService;
        PlayerService.MoneyService.AddMoney(TraitService.TRAIT_MONEY_TYPE, 2000);
        for (var i = 0; i < times; i++)
        {
            service.ChangeTrait();
            for (var slot = 1; slot <= TraitService.TRAIT_SLOT_MAX; slot++)
            {
                if (service.GetTraitInSlot(slot) is { TraitLocked: false, TraitRarity: <= TraitRarity.A })
                {
                    service.ChangeLockTraitStatus(slot);
                }
            }
        }
    }
}
