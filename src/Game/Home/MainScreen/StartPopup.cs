namespace UI;

/// <summary>A view that opens by itself at the start or on a new day, if it is due.</summary>
/// <param name="type">Its position in the order of the start popups.</param>
/// <param name="checkShow">
/// Opens the view if it is due. The task ends when the view is open, not when the player has closed it.
/// </param>
public sealed class StartPopup(StartPopupType type, Func<Task> checkShow)
{
    private Action? listen;

    public StartPopupType Type => type;

    /// <summary>Also checks the popup after each message of a type, not only when the main screen opens.</summary>
    /// <param name="when">Which of the messages count; all of them if left out.</param>
    public StartPopup On<T>(Predicate<T>? when = null)
    {
        listen += () => WorldMessenger.Sub<T>(message =>
        {
            if (when?.Invoke(message) != false)
            {
                CheckShow();
            }
        });
        return this;
    }

    /// <summary>Subscribes to the messages that were given to <see cref="On"/>.</summary>
    public void Listen() => listen?.Invoke();

    /// <summary>Queues the popup. When its turn has come it opens, if it is due then.</summary>
    public void CheckShow() => PopupQueue.Add(new QueuedPopup(PopupPriority.start_popup, type, checkShow));
}
