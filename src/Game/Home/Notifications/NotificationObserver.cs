namespace Notification;

/// <summary>Shows one of the red dots on a button.</summary>
public sealed class NotificationObserver(NotificationType notificationType) : Component
{
    protected override void Created() => WorldMessenger.Sub<NotificationMessage>(HandleOnReceiveMessage).AddTo(this);

    protected override void Enabled() => Show(SingleBehaviour.Of<NotificationService>().GetShowNotificationType(notificationType));

    private void HandleOnReceiveMessage(NotificationMessage msg)
    {
        if (msg.NotificationType == notificationType)
        {
            Show(msg.ShowNotificationType);
        }
    }

    private void Show(ShowNotificationType notification) => Object.Get<BaseButtonUI>()?.SetNoti(notification);
}
