namespace Effect;

/// <summary>The effects on one value, summed by their calculation type.</summary>
/// <remarks>
/// The order in which effects are added doesn't matter. Each name in the formula stands for the sum of all effects of
/// that type:
/// <code>
/// (value + add - sub) * multiply_percent * (1 + multiply_add) * (1 - multiply_sub)
/// </code>
/// Without effects of the type multiply_percent, that factor is 1. Example: a value of 100 with add 20,
/// multiply_percent 1.5 and multiply_add 0.1 becomes 120 * 1.5 * 1.1 = 198.
/// <para>
/// A <see cref="BigNumber"/> is never less than 0. A float can be, unless there are effects of the type multiply_sub.
/// </para>
/// </remarks>
public struct EffectSums
{
    private float addition;
    private float multiplier;
    private float increase;
    private float reduction;
    private bool hasMultiplier;

    public EffectSums(IReadOnlyList<EffectData> effects)
    {
        for (var i = 0; i < effects.Count; i++)
        {
            Add(effects[i]);
        }
    }

    public void Add(EffectData effect)
    {
        switch (effect.EffectCalculation)
        {
            case CalculationType.add:
                addition += effect.EffectValue;
                break;
            case CalculationType.sub:
                addition -= effect.EffectValue;
                break;
            case CalculationType.multiply_percent:
                multiplier += effect.EffectValue;
                hasMultiplier = true;
                break;
            case CalculationType.multiply_add:
                increase += effect.EffectValue;
                break;
            case CalculationType.multiply_sub:
                reduction += effect.EffectValue;
                break;
        }
    }

    public void Add(in EffectSums other)
    {
        addition += other.addition;
        multiplier += other.multiplier;
        hasMultiplier |= other.hasMultiplier;
        increase += other.increase;
        reduction += other.reduction;
    }

    public readonly float Apply(float value)
    {
        value += addition;
        value = hasMultiplier ? value * multiplier : value;
        value += value * increase;
        return reduction == 0 ? value : Math.Max(0, value - (value * reduction));
    }

    /// <summary>
    /// Applies the effects to a part of a value. Flat additions are left out, as they count only once for the whole.
    /// </summary>
    public readonly BigNumber ApplyToPart(BigNumber part) => (this with { addition = 0 }).Apply(part);

    /// <inheritdoc cref="Apply(float)"/>
    public readonly BigNumber Apply(BigNumber value)
    {
        value = addition < 0 ? value - new BigNumber(UnitType.normal, -addition) : value + new BigNumber(UnitType.normal, addition);
        value = hasMultiplier ? value * multiplier : value;
        value += value * increase;
        return value - (value * reduction);
    }
}
