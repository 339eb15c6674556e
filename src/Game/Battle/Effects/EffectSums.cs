namespace Effect;

/// <summary>The effects on one value, summed by their calculation type.</summary>
/// <remarks>Additions and subtractions apply first, then percentages, in whatever order they were added.</remarks>
public struct EffectSums
{
    private float add;
    private float multiply;
    private float more;
    private float reduction;
    private bool multiplies;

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
                add += effect.EffectValue;
                break;
            case CalculationType.sub:
                add -= effect.EffectValue;
                break;
            case CalculationType.multiply_percent:
                multiply += effect.EffectValue;
                multiplies = true;
                break;
            case CalculationType.multiply_add:
                more += effect.EffectValue;
                break;
            case CalculationType.multiply_sub:
                reduction += effect.EffectValue;
                break;
        }
    }

    public void Add(in EffectSums others)
    {
        add += others.add;
        multiply += others.multiply;
        multiplies |= others.multiplies;
        more += others.more;
        reduction += others.reduction;
    }

    public readonly float Apply(float value)
    {
        value += add;
        value = multiplies ? value * multiply : value;
        value += value * more;
        return reduction == 0 ? value : Math.Max(0, value - (value * reduction));
    }

    /// <summary>
    /// Applies the effects to a part of the value. Flat additions count once for the whole, so not here.
    /// </summary>
    public readonly BigNumber ApplyToPart(BigNumber part) => (this with { add = 0 }).Apply(part);

    /// <inheritdoc cref="Apply(float)"/>
    public readonly BigNumber Apply(BigNumber value)
    {
        value = add < 0 ? value - new BigNumber(UnitType.normal, -add) : value + new BigNumber(UnitType.normal, add);
        value = multiplies ? value * multiply : value;
        value += value * more;
        return value - (value * reduction);
    }
}
