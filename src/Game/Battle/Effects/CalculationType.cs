namespace Effect;

/// <summary>How the effects on one value combine. They apply in the order of these numbers.</summary>
public enum CalculationType
{
    none = 0,
    add = 1,
    sub = 2,
    multiply_percent = 3,
    multiply_add = 4,
    multiply_sub = 5,
}
