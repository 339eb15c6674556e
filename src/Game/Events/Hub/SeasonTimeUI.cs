using ServerAdminDatabase;

namespace Events;

/// <summary>How long the season of an event lasts, at the head of its windows. When it is over they close.</summary>
public sealed class SeasonTimeUI() : TimeRemainUI(hasClock: true)
{
    /// <summary>Whether it stands on the picture of the event, where a clock says enough.</summary>
    public bool IsShort { get; init; }

    /// <summary>Counts down a season. One that does not run closes the windows at once.</summary>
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
        // One that is still coming has to go too.
        await UIController.Modals.Settled();
        await UIService.CloseAllModalsAsync();
        UIService.ShowLogicCodePopup(LogicCode.EVENT_NOT_ACTIVE);
    }
}
