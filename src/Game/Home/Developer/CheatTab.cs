namespace Cheat;

/// <summary>A row of the developers' panel.</summary>
public sealed class CheatTab
{
    /// <param name="type">Its place among the others.</param>
    /// <param name="name">What stands before it.</param>
    /// <param name="fill">Adds what can be typed, chosen and pressed.</param>
    public CheatTab(CheatTabType type, string name, Action<CheatRow> fill)
    {
        Name = name;
        Fill = fill;
        Singleton.Of<SortedList<CheatTabType, CheatTab>>().Add(type, this);
    }

    public string Name { get; }

    public Action<CheatRow> Fill { get; }

    /// <summary>Gives the player much of what the row gives, for whoever wants to see the game full.</summary>
    public Action? Plenty { get; init; }
}
