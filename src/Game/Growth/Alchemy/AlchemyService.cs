namespace Research;

/// <summary>The player's researches.</summary>
public sealed class AlchemyService
{
    /// <summary>The levels of all researches in sum.</summary>
    public int GetTotalLevel() => 0;
}
