namespace Relic;

/// <summary>The seven kinds of relic; one of each can be worn.</summary>
public enum RelicType
{
    None = -1,
    R1 = 0,
    R2 = 1,
    R3 = 2,
    R4 = 3,
    R5 = 4,
    R6 = 5,
    R7 = 6,
}
