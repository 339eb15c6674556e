using Notification;

namespace UI;

/// <summary>One of the pages between which a <see cref="PageSwitch"/> leads.</summary>
/// <param name="Name">What stands on its button.</param>
/// <param name="Content">What is shown once it is chosen.</param>
public sealed record SwitchPage(string Name, Node Content)
{
    /// <summary>Which red dot its button carries.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>Whether it is there at all; one page alone needs no button.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>Tells the player why it is closed now; null or empty while it is open.</summary>
    public Func<string?>? WhyClosed { get; init; }

    /// <summary>Called each time it is chosen, also anew.</summary>
    public Action? Opened { get; init; }
}
