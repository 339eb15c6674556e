using Ads;

namespace Notification;

/// <summary>Updates the red dots, which lead the player from the menu to what can be done.</summary>
/// <remarks>
/// Features don't report changes. All conditions are checked in the frame in which something was saved, and every
/// second for what changes with time alone. Checking all of them costs no more than finding out which ones need it.
/// </remarks>
public sealed class NotificationService : Component, ILateUpdate
{
    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private readonly Dictionary<NotificationType, ShowNotificationType> shown = [];
    private IReadOnlyDictionary<NotificationType, NotificationCondition>? conditions;
    private int seenChanges;
    private float sinceUpdate;

    /// <summary>Begins to update the dots. The player's data must be loaded before.</summary>
    public void InitData() => conditions = NotificationConditions.All;

    /// <summary>Returns what a dot shows: its own state, or else that of those below it. Dots go before ads.</summary>
    public ShowNotificationType GetShowNotificationType(NotificationType type)
    {
        var notification = conditions?.GetValueOrDefault(type)?.GetShowNotificationType() ?? ShowNotificationType.none;
        var below = NotificationTree.GetChildren(type);
        for (var i = 0; i < below.Count && notification != ShowNotificationType.dot; i++)
        {
            var theirs = GetShowNotificationType(below[i]);
            notification = theirs == ShowNotificationType.none ? notification : theirs;
        }

        // Players who have paid to remove ads get a plain dot instead of the ad sign.
        return notification == ShowNotificationType.ad && Singleton.Of<AdsService>().CanActiveRemoveAd()
            ? ShowNotificationType.dot
            : notification;
    }

    /// <summary>Updates a dot and all above it at once, and publishes them even if nothing has changed.</summary>
    public void PushNotification(NotificationType type)
    {
        for (; conditions is not null && type != NotificationType.none; type = NotificationTree.GetParent(type))
        {
            shown[type] = GetShowNotificationType(type);
            WorldMessenger.Pub(new NotificationMessage(type, shown[type]));
        }
    }

    void ILateUpdate.LateUpdate()
    {
        sinceUpdate += Clock.RealDelta;
        if (conditions is null || (collections.Changes == seenChanges && sinceUpdate < TimeConstant.TIME_STEP_REAL_TIME))
        {
            return;
        }

        (seenChanges, sinceUpdate) = (collections.Changes, 0);
        foreach (var type in Types)
        {
            var notification = GetShowNotificationType(type);
            if (shown.GetValueOrDefault(type) != notification)
            {
                shown[type] = notification;
                WorldMessenger.Pub(new NotificationMessage(type, notification));
            }
        }

        WorldMessenger.Pub(default(NotificationsUpdated));
    }
}
