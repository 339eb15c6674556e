using Trait;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Turns the key as long as there are some, and keeps what is A or better; once that holds for all, the worst is drawn anew.</summary>
    public Habit TurnTraits { get; } = new(FeatureType.trait, static () =>
    {
        var traits = PlayerService.TraitService;
        var slots = Enumerable.Range(1, TraitService.TRAIT_SLOT_MAX);
        var worst = slots.MaxBy(slot => traits.GetTraitInSlot(slot)?.TraitRarity);
        if (slots.All(slot => traits.GetTraitInSlot(slot) is { TraitLocked: true }) &&
            traits.GetTraitInSlot(worst) is { TraitRarity: not TraitRarity.SS })
        {
            traits.ChangeLockTraitStatus(worst);
        }

        while (traits.ChangeTrait().LogicCode == LogicCode.SUCCESS)
        {
            for (var slot = 1; slot <= TraitService.TRAIT_SLOT_MAX; slot++)
            {
                if (traits.GetTraitInSlot(slot) is { TraitLocked: false, TraitRarity: <= TraitRarity.A })
                {
                    traits.ChangeLockTraitStatus(slot);
                }
            }
        }
    });
}
