using Trait;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Turns the key as long as there are some, and keeps what is A or better.</summary>
    public Habit TurnTraits { get; } = new(FeatureType.trait, static () =>
    {
        var traits = PlayerService.TraitService;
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
