using EventFruit;
using Events;
using Notification;
using UnlockFeature;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerEventFruitCollection> EventSummonCollection { get; } = new("player_event_summon");

    public SaveLoadService<PlayerEventFruitCollection> EventNewYearCollection { get; } = new("player_event_new_year");
}

public sealed partial class EventEntrances
{
    public EventEntrance Summon { get; } = new(EventType.event_summon, FeatureType.event_summon, NotificationType.event_summon,
        static () => PlayerService.EventService.EventSummonService.OnCalculateEvent());

    public EventEntrance NewYear { get; } = new(EventType.event_new_year, FeatureType.event_new_year, NotificationType.event_new_year,
        static () => PlayerService.EventService.EventNewYearService.OnCalculateEvent())
    {
        IsHiddenWhileClosed = true,
    };
}

public sealed partial class NotificationConditions
{
    public NotificationCondition EventSummon { get; } = new(NotificationType.event_summon, FeatureType.event_summon,
        static () => PlayerService.EventService.EventSummonService.CanShowNotification());

    public NotificationCondition EventNewYear { get; } = new(NotificationType.event_new_year, FeatureType.event_new_year,
        static () => PlayerService.EventService.EventNewYearService.CanShowNotification());
}
