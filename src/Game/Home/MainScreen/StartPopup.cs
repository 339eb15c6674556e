namespace UI;

/// <summary>A view that greets the player when it is due.</summary>
/// <param name="turn">Its place among the others.</param>
/// <param name="checkShow">Opens it if it is due. Ends when it has come, and does not wait for the player.</param>
public sealed class StartPopup(StartPopupTurn turn, Func<Task> checkShow)
{
    private Action? listen;

    public StartPopupTurn Turn => turn;

    /// <summary>Lets it come after a message too, not only when the player arrives.</summary>
    /// <param name="when">Whether it is that kind of news; without it always.</param>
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

    /// <summary>Lets it hear those messages from now on.</summary>
    public void Listen() => listen?.Invoke();

    /// <summary>Lets it greet the player when its turn has come, if it is due then.</summary>
    public void CheckShow() => Openings.Add(new Opening(OpeningTurn.greeting, turn, checkShow));
}
