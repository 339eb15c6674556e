namespace UI;

/// <summary>
/// A popup: a modal or activity that opens without a click. It waits in the <see cref="PopupQueue"/>.
/// </summary>
/// <param name="Priority">The priority. Popups of the same priority open in the order in which they were added.</param>
/// <param name="Key">Identifies the popup: while one with this key waits or opens, another one is not added.</param>
/// <param name="Open">
/// Opens the view, unless it is no longer due. The task ends when the view is open. Until then no other popup opens.
/// </param>
public sealed record QueuedPopup(PopupPriority Priority, object Key, Func<Task> Open)
{
    /// <summary>
    /// Whether the popup may open above a sheet, or in a dungeon between two fights. Otherwise it waits until the main
    /// screen is open without a sheet.
    /// </summary>
    public bool OpensAnywhere { get; init; }

    /// <summary>Whether the popup may open while a sheet is open beside the battle.</summary>
    public bool OpensBesideSheet { get; init; }

    /// <summary>
    /// Whether the popup reports a win, and therefore waits for the end of any fight with a time limit.
    /// </summary>
    public bool WaitsForFightEnd { get; init; }

    /// <summary>
    /// Whether the popup also closes by itself. Then it only opens if there was input lately, so that the player sees
    /// it.
    /// </summary>
    public bool ClosesByItself { get; init; }
}
