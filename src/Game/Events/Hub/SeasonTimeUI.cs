using ServerAdminDatabase;

namespace Events;

/// <summary>
/// The time that is left of an event's season, at the head of its windows. They close when it is over.
/// </summary>
public sealed class SeasonTimeUI() : TimeRemainUI(hasClock: true)
{
    /// <summary>Whether the time stands alone, without the words that explain it.</summary>
    public bool IsShort { get; init; }

    /// <summary>Counts down a season. If it is not running, the windows close at once.</summary>
    public void SetData(EventTime? eventTime)
    {
        if (eventTime is not null && SeasonHelper.IsOpen(eventTime))
        {
            SetData(eventTime.GetRemainTimeInCurrentSeason(), static () => OnFinish().Forget(), showDays: true,
                text: IsShort ? "" : Text(LocalizeConstant.TIME_REMAINING));
        }
        else
        {
            OnFinish().Forget();
        }
    }

    private static async Task OnFinish()
    {
        // Waits for a window that is still opening, so that it is closed, too.
        await UIController.Modals.WaitForTransition();
        await UIService.CloseAllModalsAsync();
        UIService.ShowLogicCodePopup(LogicCode.EVENT_NOT_ACTIVE);
    }
}
