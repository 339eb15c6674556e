using Preview;

[assembly: ActivityView<ActivityToastNotification>(ActivityType.activity_toast_notification)]

namespace UI;

/// <summary>Toasts with a text, which rise, stay a moment and fade. One too soon after another is dropped.</summary>
public sealed class ActivityToastNotification : Activity
{
    private const float MIN_INTERVAL = 1.5f;

    private readonly List<ToastNotificationItem> pool = [];
    private double nextToastTime;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("short") { Prepare = static () => UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES), Seconds = 0.6 },
        new("long")
        {
            Prepare = static () => UIService.ShowToastNotification(Text(LocalizeConstant.CONFIRM_DELETE_ACCOUNT)),
            Seconds = 0.6,
        },
        new("of no use yet")
        {
            Prepare = static () => PreviewService.ShowPreview(ResourceType.money, (int)MoneyType.trait_key),
            Seconds = 0.6,
        },
    ];

    public void ShowToastNotification(string content)
    {
        if (Clock.RealTime < nextToastTime)
        {
            return;
        }

        nextToastTime = Clock.RealTime + MIN_INTERVAL;
        var item = pool.Find(static item => !item.Active);
        if (item is null)
        {
            pool.Add(item = Nodes[0].Add(new ToastNotificationItem()));
        }

        item.InitData(content);
    }

    protected override Node Build() => new Box();
}
