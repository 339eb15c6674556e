namespace UI;

/// <summary>Something that waits for its turn to open by itself.</summary>
/// <param name="Turn">Its place among others; of two alike the one that came first is first.</param>
/// <param name="Key">What it is: while it waits or opens, the same thing can't enter again.</param>
/// <param name="Open">
/// Opens it, unless it is no longer due. Ends when the view has come. A tutorial, which must not be disturbed even while no
/// view is open, ends when it is over.
/// </param>
public sealed record Opening(OpeningTurn Turn, object Key, Func<Task> Open)
{
    /// <summary>
    /// Whether it may come above a sheet, or in a dungeon while nobody fights there. Others wait until the player is at home.
    /// </summary>
    public bool ComesAnywhere { get; init; }

    /// <summary>Whether it may come while a sheet is open that stands beside the battle.</summary>
    public bool ComesBeside { get; init; }

    /// <summary>Whether it waits for the end of any fight against the clock, because it tells of a win.</summary>
    public bool TellsOfWin { get; init; }

    /// <summary>Whether it goes by itself, too: then it only comes while somebody is there.</summary>
    public bool Passes { get; init; }
}
