namespace Notification;

/// <summary>Shows a red dot on its button.</summary>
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
