namespace Roulette;

/// <summary>The fixed numbers of the wheel.</summary>
public static class RouletteConstant
{
    /// <summary>The turns of a day, the free one included.</summary>
    public const int MAX_NUMBER_SPIN = 5;
}
