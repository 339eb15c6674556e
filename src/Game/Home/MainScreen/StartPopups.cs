namespace UI;

/// <summary>
/// The views that greet the player at the start and on each new day. Each feature adds its own in a part of this class.
/// </summary>
public sealed partial class StartPopups
{
    /// <summary>All of them, in their order.</summary>
    public static IReadOnlyList<StartPopup> All
    {
        get
        {
            // Each makes itself known when it is made, and all are made with this.
            _ = Singleton.Of<StartPopups>();
            return [.. Singleton.Of<SortedList<StartPopupTurn, StartPopup>>().Values];
        }
    }

    /// <summary>Shows one of them now, if it is there and due.</summary>
    public static void CheckShow(StartPopupTurn turn)
    {
        _ = All;
        Singleton.Of<SortedList<StartPopupTurn, StartPopup>>().GetValueOrDefault(turn)?.CheckShow().Forget();
    }
}
