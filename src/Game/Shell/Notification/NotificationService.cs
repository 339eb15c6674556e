using PlayerData;
using PubSub;

namespace Notification;

/// <summary>The red dots that lead the player to what can be done.</summary>
public sealed class NotificationService
{
    private readonly Dictionary<NotificationType, Func<bool>> nodes = new()
    {
        [NotificationType.hero_change] = static () => PlayerService.HeroService.GetNoti(),
    };

    /// <summary>Looks again whether something can be done there, and tells whoever shows it.</summary>
    public void PushNotification(NotificationType type)
    {
        if (nodes.TryGetValue(type, out var canDoSomething))
        {
            WorldMessenger.Pub(new NotificationMessage(
                type, canDoSomething() ? ShowNotificationType.dot : ShowNotificationType.none));
        }
    }
}
