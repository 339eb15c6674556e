using Character;
using Effect;
using Trait;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Turns the key as long as there are some, and keeps attack and health from B on; once all slots have them, the worst is drawn anew.</summary>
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
            foreach (var slot in slots.Where(IsWorthKeeping))
            {
                traits.ChangeLockTraitStatus(slot);
            }
        }

        bool IsWorthKeeping(int slot) =>
            traits.GetTraitInSlot(slot) is { TraitLocked: false, TraitRarity: <= TraitRarity.B } &&
            traits.GetTraitEffectData(slot) is
            {
                EffectType: EffectType.stat_change, EffectTargetId: (int)StatType.attack or (int)StatType.health,
            };
    });
}
