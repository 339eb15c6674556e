using Character;
using Effect;
using Trait;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    // Of attack, from D on. As exact as the table's values, or D itself falls short of it.
    private const float GoodTrait = 0.06f;

    /// <summary>
    /// Turns the key as long as there are some, and keeps what is good
    /// for a fight; once all slots hold that, the worst is drawn anew.
    /// </summary>
    public Habit TurnTraits { get; } = new(FeatureType.trait, static () =>
    {
        var traits = PlayerService.TraitService;
        var slots = Enumerable.Range(1, TraitService.TRAIT_SLOT_MAX);
        do
        {
            var worst = slots.MinBy(Worth);
            foreach (var slot in slots.Where(slot =>
                traits.GetTraitInSlot(slot) is { } trait && trait.TraitLocked != (slot != worst && Worth(slot) >= GoodTrait)))
            {
                traits.ChangeLockTraitStatus(slot);
            }
        }
        while (traits.ChangeTrait().LogicCode == LogicCode.SUCCESS);

        double Worth(int slot) => traits.GetTraitEffectData(slot) is { EffectType: EffectType.stat_change } effect
            ? WorthOf((StatType)effect.EffectTargetId) * effect.EffectValue
            : 0;
    });

    // Most bosses win because time runs out.
    private static double WorthOf(StatType stat) => stat switch
    {
        StatType.attack => 1,
        StatType.health => 0.4,
        _ => 0,
    };
}
