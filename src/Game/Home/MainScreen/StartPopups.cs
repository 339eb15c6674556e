namespace PlayerData;

/// <summary>
/// The popups at the start of the game and on each new day. Each feature adds its own in a part of this class.
/// </summary>
public sealed partial class StartPopups : Registry<StartPopup>
{
    /// <summary>All start popups, in the order in which they open.</summary>
    public static IReadOnlyList<StartPopup> All =>
        [.. Singleton.Of<StartPopups>().Entries.OrderBy(static popup => popup.Type)];

    /// <summary>Queues a popup. Whether it is due is checked when it would open.</summary>
    public static void Enqueue(StartPopupType type) =>
        All.FirstOrDefault(popup => popup.Type == type)?.Enqueue();
}
