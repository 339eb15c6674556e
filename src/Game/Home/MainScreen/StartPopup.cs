namespace UI;

/// <summary>A view that greets the player when it is due.</summary>
public sealed class StartPopup
{
    private readonly Func<Task> checkShow;

    /// <param name="turn">Its place among the others.</param>
    /// <param name="checkShow">Opens it if it is due. Ends when it has come, and does not wait for the player.</param>
    public StartPopup(StartPopupTurn turn, Func<Task> checkShow)
    {
        Turn = turn;
        this.checkShow = checkShow;
        Singleton.Of<SortedList<StartPopupTurn, StartPopup>>()[turn] = this;
    }

    public StartPopupTurn Turn { get; }

    /// <summary>Lets it greet the player when its turn has come, if it is due then.</summary>
    public void CheckShow() => Openings.Add(new Opening(OpeningTurn.greeting, Turn, checkShow));
}
