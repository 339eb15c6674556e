using EventLetter;
using Events;
using Notification;
using UnlockFeature;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerEventLetterCollection> EventLetterCollection { get; } = new("player_event_letter");
}

public sealed partial class EventEntrances
{
    public EventEntrance Letter { get; } = new(EventType.event_letter, FeatureType.event_letter, NotificationType.event_letter,
        static () => PlayerService.EventService.EventLetterService.OnCalculateEvent());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition EventLetterExchange { get; } = new(NotificationType.event_letter_exchange, FeatureType.event_letter,
        static () => PlayerService.EventService.EventLetterService.CanShowNotificationExchange());

    public NotificationCondition EventLetterGacha { get; } = new(NotificationType.event_letter_gacha, FeatureType.event_letter,
        static () => PlayerService.EventService.EventLetterService.CanShowNotificationGacha());
}

public sealed partial class ResourceKinds
{
    public ResourceKind Letter { get; } = new(ResourceType.event_letter_letter)
    {
        Exists = EventLetterService.LetterIds.Contains,
        PictureKey = LoadSpriteService.LoadEvenLetter,
        ExplanationKey = static _ => LocalizeConstant.EVENT_LETTER_HINT,
        GiveToPlayer = static reward => PlayerService.EventService.EventLetterService.OnGetLetter(reward),
        GetRemainValue = static id => PlayerService.EventService.EventLetterService.GetLetterQuantity(id),
    };

    public ResourceKind LetterTicket { get; } = new(ResourceType.event_letter_ticket)
    {
        PictureKey = static _ => LoadSpriteService.LoadEventLetterTicket(),
    };
}
