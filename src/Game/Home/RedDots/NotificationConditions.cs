using Notification;
using Owned;
using UnlockFeature;

namespace PlayerData;

/// <summary>What the red dots wait for. Each feature adds its own in a part of this class.</summary>
public sealed partial class NotificationConditions
{
    /// <summary>All of them by their dots.</summary>
    public static IReadOnlyDictionary<NotificationType, NotificationCondition> All
    {
        get
        {
            // Each makes itself known when it is made, and all are made with this.
            _ = Singleton.Of<NotificationConditions>();
            return Singleton.Of<Dictionary<NotificationType, NotificationCondition>>();
        }
    }

    /// <summary>The dots of slots that something could fill, one after another.</summary>
    private static NotificationCondition[] Slots(
        NotificationType first, FeatureType feature, int count, Func<SlottedItems> items) =>
        [.. Enumerable.Range(0, count).Select(index =>
            new NotificationCondition(first + index, feature + index, () => items().CanFillSlot(index + 1)))];
}
