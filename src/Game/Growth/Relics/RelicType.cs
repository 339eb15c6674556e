namespace Relic;

/// <summary>The kinds of relics. One relic of each kind can be equipped.</summary>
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
