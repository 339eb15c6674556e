namespace Cheat;

/// <summary>A row of the developers' panel.</summary>
/// <param name="Type">Its place among the others.</param>
/// <param name="Name">What stands before it.</param>
/// <param name="Fill">Adds what can be typed, chosen and pressed.</param>
public sealed record CheatTab(CheatTabType Type, string Name, Action<CheatRow> Fill)
{
    /// <summary>Gives the player much of what the row gives, for whoever wants to see the game full.</summary>
    public Action? Plenty { get; init; }
}
