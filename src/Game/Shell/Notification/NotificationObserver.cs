using Engine;
using Foundation.Singletons;
using PubSub;
using UI;

namespace Notification;

/// <summary>Shows on a button what one node of the red dots says.</summary>
public sealed class NotificationObserver(NotificationType notificationType) : Component
{
    /// <summary>What it shows now.</summary>
    public ShowNotificationType ShowNotificationType { get; private set; }

    protected override void Created() => WorldMessenger.Sub<NotificationMessage>(HandleOnReceiveMessage).AddTo(this);

    protected override void Enabled() => Singleton.Of<NotificationService>().PushNotification(notificationType);

    private void HandleOnReceiveMessage(NotificationMessage msg)
    {
        if (msg.NotificationType == notificationType)
        {
            ShowNotificationType = msg.ShowNotificationType;
            Object.Get<BaseButtonUI>()?.SetNoti(ShowNotificationType != ShowNotificationType.none);
        }
    }
}
