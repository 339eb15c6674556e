using Notification;

namespace Workbench;

/// <summary>Finds red dots that light up or go out without telling anybody, and so are seen too late.</summary>
internal sealed class DotWatch : Component
{
    // Some change with the clock, and so within a second.
    private const int Patience = 1;

    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly Dictionary<NotificationType, ShowNotificationType> told = [];
    private readonly Dictionary<NotificationType, int> late = [];
    private readonly List<string> news = [];

    private static NotificationService Dots => SingleBehaviour.Of<NotificationService>();

    /// <summary>Which were late since the last time.</summary>
    public string[] TakeNews()
    {
        string[] taken = [.. news.CountBy(static line => line).Select(static line => $"{line.Key} ({line.Value} times)")];
        news.Clear();
        return taken;
    }

    protected override void Started()
    {
        Dots.InitData();
        foreach (var type in Types)
        {
            told[type] = Dots.GetShowNotificationType(type);
        }

        WorldMessenger.Sub<NotificationMessage>(message => told[message.NotificationType] = message.ShowNotificationType);
        StartRoutine(Watch());
    }

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            yield return Wait.FrameEnd;
            foreach (var type in Types)
            {
                var now = Dots.GetShowNotificationType(type);
                late[type] = now == told[type] ? 0 : late.GetValueOrDefault(type) + 1;
                if (late[type] > Patience)
                {
                    news.Add($"{type} showed {told[type]} instead of {now}");
                    told[type] = now;
                }
            }
        }
    }
}
