namespace Cheat;

/// <summary>A row of the developers' panel.</summary>
/// <param name="Type">Its position in the panel.</param>
/// <param name="Name">The label in front of the row.</param>
/// <param name="AddControls">Adds the fields and buttons of the row.</param>
public sealed record CheatRowDefinition(CheatRowType Type, string Name, Action<CheatRow> AddControls)
{
    /// <summary>Gives the player plenty of what the row changes, such as items, for tests and screenshots.</summary>
    public Action? GivePlenty { get; init; }
}
