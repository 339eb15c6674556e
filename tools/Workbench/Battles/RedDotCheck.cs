using Notification;

namespace Workbench;

/// <summary>Finds red dots that changed without a message, so that views show the change too late.</summary>
internal sealed class RedDotCheck : StateCheck
{
    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly Dictionary<NotificationType, ShowNotificationType> published = [];

    private static NotificationService Service => SingleBehaviour.Of<NotificationService>();

    protected override void Started()
    {
        Service.InitData();
        Array.ForEach(Types, type => published[type] = Service.GetShowNotificationType(type));
        WorldMessenger.Sub<NotificationMessage>(message => published[message.NotificationType] = message.ShowNotificationType);
        base.Started();
    }

    protected override void Check()
    {
        foreach (var type in Types)
        {
            var current = Service.GetShowNotificationType(type);
            ReportIfWrong(type, current == published[type], () => $"late dot: {type} showed {published[type]} instead of {current}");
        }
    }
}
