namespace Effect;

/// <summary>How an effect changes a value. <see cref="EffectSums"/> has the formula.</summary>
public enum CalculationType
{
    none = 0,
    add = 1,
    sub = 2,
    multiply_percent = 3,
    multiply_add = 4,
    multiply_sub = 5,
}
