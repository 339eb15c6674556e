namespace UI;

/// <summary>A popup that is queued once a day, and opens if it is due.</summary>
/// <remarks>
/// All start popups are queued at the start of the game, and on a new day when the player next closes a sheet. New
/// players get none until the shop is unlocked.
/// </remarks>
/// <param name="type">The position in the order of the start popups.</param>
/// <param name="openIfDue">
/// Opens the view if it is due. The task ends when the view is open, not when the player has closed it.
/// </param>
public sealed class StartPopup(StartPopupType type, Func<Task> openIfDue)
{
    private Action? subscribe;

    public StartPopupType Type => type;

    /// <summary>Also queues the popup after each message of a type, not only once a day.</summary>
    /// <param name="filter">Returns whether a message counts. If left out, all of them do.</param>
    public StartPopup EnqueueAfter<T>(Predicate<T>? filter = null)
    {
        subscribe += () => WorldMessenger.Sub<T>(message =>
        {
            if (filter?.Invoke(message) != false)
            {
                Enqueue();
            }
        });
        return this;
    }

    /// <summary>Subscribes to the messages that were given to <see cref="EnqueueAfter"/>.</summary>
    public void Subscribe() => subscribe?.Invoke();

    /// <summary>Queues the popup. Whether it is due is checked when it would open.</summary>
    public void Enqueue() => PopupQueue.Add(new QueuedPopup(PopupPriority.start_popup, type, openIfDue));
}
