using Notification;

namespace UI;

/// <summary>A page of a <see cref="TabControl"/>.</summary>
/// <param name="Name">The text on its button.</param>
/// <param name="Content">The node that is shown when the page is chosen.</param>
public sealed record TabPage(string Name, Node Content)
{
    /// <summary>The notification that its button shows as a red dot.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>Returns whether the page has a button. If only one page has, no buttons are shown.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>Returns why the page is locked now; null or empty if it is not.</summary>
    public Func<string?>? LockReason { get; init; }

    /// <summary>Called each time the page is chosen, even if it is open already.</summary>
    public Action? Opened { get; init; }
}
