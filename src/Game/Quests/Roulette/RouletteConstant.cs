namespace Roulette;

/// <summary>The constants of the roulette.</summary>
public static class RouletteConstant
{
    /// <summary>The number of spins each day, including the free one.</summary>
    public const int MAX_NUMBER_SPIN = 5;
}
