using Notification;
using Owned;
using UnlockFeature;

namespace PlayerData;

/// <summary>The conditions of the red dots. Each feature adds its own in a part of this class.</summary>
public sealed partial class NotificationConditions : Registry<NotificationCondition>
{
    /// <summary>
    /// All conditions, by their red dots. If there are several for one, the last counts, so tests can replace them.
    /// </summary>
    public static IReadOnlyDictionary<NotificationType, NotificationCondition> All =>
        Singleton.Of<NotificationConditions>().Entries.AsEnumerable().Reverse().DistinctBy(static condition => condition.Type)
            .ToDictionary(static condition => condition.Type);

    /// <summary>
    /// Returns the conditions of the red dots on a row of slots: a slot is empty, and the player has an item for it.
    /// </summary>
    private static NotificationCondition[] MakeSlotConditions(
        NotificationType first, FeatureType feature, int count, Func<SlottedItems> items) =>
        [.. Enumerable.Range(0, count).Select(index =>
            new NotificationCondition(first + index, feature + index, () => items().CanFillSlot(index + 1)))];
}
