using Notification;

namespace Workbench;

/// <summary>Finds red dots that changed without a message, so that the player sees the change too late.</summary>
internal sealed class DotWatch : Watch
{
    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly Dictionary<NotificationType, ShowNotificationType> told = [];

    private static NotificationService Dots => SingleBehaviour.Of<NotificationService>();

    protected override void Started()
    {
        Dots.InitData();
        Array.ForEach(Types, type => told[type] = Dots.GetShowNotificationType(type));
        WorldMessenger.Sub<NotificationMessage>(message => told[message.NotificationType] = message.ShowNotificationType);
        base.Started();
    }

    protected override void Look()
    {
        foreach (var type in Types)
        {
            var now = Dots.GetShowNotificationType(type);
            Judge(type, now == told[type], () => $"late dot: {type} showed {told[type]} instead of {now}");
        }
    }
}
