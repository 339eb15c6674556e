namespace UI;

/// <summary>A view that greets the player when it is due.</summary>
/// <param name="turn">Its place among the others.</param>
/// <param name="checkShow">Opens it if it is due. Ends when it has come, and does not wait for the player.</param>
public sealed class StartPopup(StartPopupTurn turn, Func<Task> checkShow)
{
    public StartPopupTurn Turn => turn;

    /// <summary>Lets it greet the player when its turn has come, if it is due then.</summary>
    public void CheckShow() => Openings.Add(new Opening(OpeningTurn.greeting, turn, checkShow));
}
