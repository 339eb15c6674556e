using EventLogin;
using Events;
using Events.Message;
using Notification;
using UnlockFeature;
using UnlockFeature.Message;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerEventLoginCollection> EventLoginCollection { get; } = new("player_event_login");
}

public sealed partial class EventEntrances
{
    public EventEntrance Login { get; } = new(EventType.event_login, FeatureType.event_login, NotificationType.event_login,
        static () => PlayerService.EventService.EventLoginService.OnCalculateEvent());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition EventLogin { get; } = new(NotificationType.event_login, FeatureType.event_login, static () =>
        PlayerService.EventService.IsEventOpen(EventType.event_login) &&
        PlayerService.EventService.EventLoginService.IsHaveAnyRewardCanClaim());
}

public sealed partial class StartPopups
{
    public StartPopup EventLogin { get; } = new StartPopup(StartPopupType.event_login, static () =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.event_login)
        && PlayerService.EventService.EventLoginService.TryShowToday()
            ? UIService.OpenActivityAsync(ActivityType.activity_event_login)
            : Task.CompletedTask)
        .EnqueueAfter<NewDayMessage>().EnqueueAfter<UnlockNewFeatureMessage>().EnqueueAfter<EventTimesMessage>();
}
