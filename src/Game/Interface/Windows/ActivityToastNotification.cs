/*
 * Lets through at most one note per 1.5 seconds and shows it in an item from a pool, which grows
 * only when no item is free.
 */
using Preview;

[assembly: ActivityView<ActivityToastNotification>(ActivityType.activity_toast_notification)]

namespace UI;

/// <summary>Short notes that rise, stay a moment and fade. One that comes too soon after another is dropped.</summary>
public sealed class ActivityToastNotification : Activity
{
    private const float DELAY_TIME = 1.5f;

    private readonly List<ToastNotificationItem> pool = [];
    private double opens;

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
        // After a note accepted at 10.0, a call at 11.2 is dropped, not queued, and one at 11.5
        // gets through. A dropped call does not lengthen the wait.
        if (Clock.RealTime < opens)
        {
            return;
        }

        opens = Clock.RealTime + DELAY_TIME;
        // An inactive item counts as free, so an item must go inactive when its note ends or the
        // pool keeps growing.
        var item = pool.Find(static free => !free.Active);
        if (item is null)
        {
            pool.Add(item = Nodes[0].Add(new ToastNotificationItem()));
        }

        item.InitData(content);
    }

    protected override Node Build() => new Box();
}
