namespace UI;

/// <summary>
/// A view that opens without a click, once its turn in the queue of <see cref="PopupQueue"/> has come.
/// </summary>
/// <param name="Priority">Its priority. Views of the same priority open in the order in which they were added.</param>
/// <param name="Key">Identifies the view: while one with this key waits or opens, another one is not added.</param>
/// <param name="Open">
/// Opens the view, unless it is no longer due. The task ends when the view is open. Until then no other popup opens.
/// </param>
public sealed record QueuedPopup(PopupPriority Priority, object Key, Func<Task> Open)
{
    /// <summary>
    /// Whether the popup may open above a sheet, or in a dungeon between two fights. Others wait for the main screen
    /// without a sheet.
    /// </summary>
    public bool OpensAnywhere { get; init; }

    /// <summary>Whether the popup may open while a sheet is open beside the battle.</summary>
    public bool OpensBesideSheet { get; init; }

    /// <summary>
    /// Whether the popup reports a win, and therefore waits for the end of any fight with a time limit.
    /// </summary>
    public bool WaitsForFightEnd { get; init; }

    /// <summary>
    /// Whether the popup also closes by itself. Then it opens only while the player is there to see it.
    /// </summary>
    public bool ClosesByItself { get; init; }
}
