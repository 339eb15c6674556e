using Character;
using Effect;
using Trait;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    // The bonus on attack of grade D, from which on traits count as good. This is a float like the values of the table:
    // as a double, it would be a little more than the value of grade D.
    private const float GoodTraitBonus = 0.06f;

    /// <summary>
    /// Spends all keys on new traits, and locks those that help in fights. Once all slots have a good one, the worst is
    /// replaced again.
    /// </summary>
    public Habit ChangeTraits { get; } = new(FeatureType.trait, static () =>
    {
        var traits = PlayerService.TraitService;
        var slots = Enumerable.Range(1, TraitService.TRAIT_SLOT_MAX);
        do
        {
            var worstSlot = slots.MinBy(GetSlotWorth);
            foreach (var slot in slots.Where(slot =>
                traits.GetTraitInSlot(slot) is { } trait &&
                trait.TraitLocked != (slot != worstSlot && GetSlotWorth(slot) >= GoodTraitBonus)))
            {
                traits.ChangeLockTraitStatus(slot);
            }
        }
        while (traits.ChangeTrait().LogicCode == LogicCode.SUCCESS);

        double GetSlotWorth(int slot) => traits.GetTraitEffectData(slot) is { EffectType: EffectType.stat_change } effect
            ? GetWorth((StatType)effect.EffectTargetId) * effect.EffectValue
            : 0;
    });

    // Attack counts more than health, as most bosses win because time runs out.
    private static double GetWorth(StatType stat) => stat switch
    {
        StatType.attack => 1,
        StatType.health => 0.4,
        _ => 0,
    };
}
