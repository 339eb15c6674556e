using Notification;

namespace Workbench;

/// <summary>Finds red dots that changed without a message, so that views show the change too late.</summary>
internal sealed class RedDotCheck : StateCheck
{
    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly Dictionary<NotificationType, ShowNotificationType> publishedTypes = [];

    private static NotificationService Service => SingleBehaviour.Of<NotificationService>();

    protected override void Started()
    {
        Service.InitData();
        Array.ForEach(Types, type => publishedTypes[type] = Service.GetShowNotificationType(type));
        WorldMessenger.Sub<NotificationMessage>(message => publishedTypes[message.NotificationType] = message.ShowNotificationType);
        base.Started();
    }

    protected override void Check()
    {
        foreach (var type in Types)
        {
            var currentType = Service.GetShowNotificationType(type);
            ReportIfWrong(
                type, currentType == publishedTypes[type],
                () => $"late dot: {type} showed {publishedTypes[type]} instead of {currentType}");
        }
    }
}
