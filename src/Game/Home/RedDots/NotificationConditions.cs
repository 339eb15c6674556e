using Notification;
using Owned;
using UnlockFeature;

namespace PlayerData;

/// <summary>What the red dots wait for. Each feature adds its own in a part of this class.</summary>
public sealed partial class NotificationConditions : Registry<NotificationCondition>
{
    /// <summary>All of them by their dots. What was added last, to be tried out, counts.</summary>
    public static IReadOnlyDictionary<NotificationType, NotificationCondition> All =>
        Singleton.Of<NotificationConditions>().Entries.AsEnumerable().Reverse().DistinctBy(static condition => condition.Type)
            .ToDictionary(static condition => condition.Type);

    /// <summary>The dots of slots that something could fill, one after another.</summary>
    private static NotificationCondition[] Slots(
        NotificationType first, FeatureType feature, int count, Func<SlottedItems> items) =>
        [.. Enumerable.Range(0, count).Select(index =>
            new NotificationCondition(first + index, feature + index, () => items().CanFillSlot(index + 1)))];
}
