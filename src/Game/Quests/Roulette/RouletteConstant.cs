namespace Roulette;

/// <summary>What the wheel counts by.</summary>
public static class RouletteConstant
{
    /// <summary>The turns of a day, the free one included.</summary>
    public const int MAX_NUMBER_SPIN = 5;
}
