using ServerAdminDatabase;

namespace Events;

/// <summary>
/// Counts down to the end of an event's season, in the header of its modals. All modals close when the season ends.
/// </summary>
public sealed class SeasonTimeUI() : TimeRemainUI(hasClock: true)
{
    /// <summary>Whether only the time is shown, without a text that explains it.</summary>
    public bool HidesText { get; init; }

    /// <summary>Counts down to the end of a season. If it is not running, all modals close at once.</summary>
    public void SetData(EventTime? eventTime)
    {
        if (eventTime is not null && SeasonHelper.IsOpen(eventTime))
        {
            SetData(eventTime.GetRemainTimeInCurrentSeason(), static () => OnFinish().Forget(), showDays: true,
                text: HidesText ? "" : Text(LocalizeConstant.TIME_REMAINING));
        }
        else
        {
            OnFinish().Forget();
        }
    }

    private static async Task OnFinish()
    {
        // Waits for a modal that is still opening, so that it is closed, too.
        await UIController.Modals.WaitForTransition();
        await UIService.CloseAllModalsAsync();
        UIService.ShowLogicCodePopup(LogicCode.EVENT_NOT_ACTIVE);
    }
}
