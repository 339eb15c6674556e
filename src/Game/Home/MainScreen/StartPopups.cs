namespace PlayerData;

/// <summary>
/// The views that open by themselves at the start and on each new day. Each feature adds its own in a part of this
/// class.
/// </summary>
public sealed partial class StartPopups : Registry<StartPopup>
{
    /// <summary>All popups, in their order.</summary>
    public static IReadOnlyList<StartPopup> All =>
        [.. Singleton.Of<StartPopups>().Entries.OrderBy(static popup => popup.Type)];

    /// <summary>Queues a popup: it opens as soon as nothing else is open, if it is due then.</summary>
    public static void CheckShow(StartPopupType type) =>
        All.FirstOrDefault(popup => popup.Type == type)?.CheckShow();
}
