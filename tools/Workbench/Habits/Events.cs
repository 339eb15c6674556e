using Events;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Without the cloud no season would ever begin.</summary>
    public Habit BeginSeasons { get; } = new(FeatureType.events, static () =>
    {
        if (PlayerService.EventService.GetEventTimesInActive().Count == 0)
        {
            PlayerService.EventService.CheatSeasons(14, Enum.GetValues<EventType>());
        }
    });

    public Habit OpenCalendar { get; } = new(FeatureType.event_login, static () =>
    {
        if (PlayerService.EventService.EventLoginService.CanCheckInLogin())
        {
            PlayerService.EventService.EventLoginService.OnClaimReward();
        }
    });
}
