using Ads;

namespace Notification;

/// <summary>Updates the red dots, which lead the player from the menu to the next thing to do or claim.</summary>
/// <remarks>
/// Features don't report changes. All conditions are checked in the frame in which saved data has changed, and every
/// second for those that depend on the time. Checking all of them costs no more than finding out which need it.
/// </remarks>
public sealed class NotificationService : Component, ILateUpdate
{
    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private readonly Dictionary<NotificationType, ShowNotificationType> shownStates = [];
    private IReadOnlyDictionary<NotificationType, NotificationCondition>? conditions;
    private int lastChangeCount;
    private float secondsSinceUpdate;

    /// <summary>Begins to update the red dots. The player's data must be loaded before.</summary>
    public void InitData() => conditions = NotificationConditions.All;

    /// <summary>
    /// Returns the state of a red dot, from its own condition and its children. A plain dot has priority over one for
    /// an ad.
    /// </summary>
    public ShowNotificationType GetShowNotificationType(NotificationType type)
    {
        var notification = conditions?.GetValueOrDefault(type)?.GetShowNotificationType() ?? ShowNotificationType.none;
        var children = NotificationTree.GetChildren(type);
        for (var i = 0; i < children.Count && notification != ShowNotificationType.dot; i++)
        {
            var childState = GetShowNotificationType(children[i]);
            notification = childState == ShowNotificationType.none ? notification : childState;
        }

        // Players who have paid to remove ads see a plain red dot instead of one for an ad.
        return notification == ShowNotificationType.ad && Singleton.Of<AdsService>().CanActiveRemoveAd()
            ? ShowNotificationType.dot
            : notification;
    }

    /// <summary>Updates a red dot and all its parents at once. Publishes them even if nothing has changed.</summary>
    public void PushNotification(NotificationType type)
    {
        for (; conditions is not null && type != NotificationType.none; type = NotificationTree.GetParent(type))
        {
            shownStates[type] = GetShowNotificationType(type);
            WorldMessenger.Pub(new NotificationMessage(type, shownStates[type]));
        }
    }

    void ILateUpdate.LateUpdate()
    {
        secondsSinceUpdate += Clock.RealDelta;
        if (conditions is null || (collections.ChangeCount == lastChangeCount && secondsSinceUpdate < TimeConstant.TIME_STEP_REAL_TIME))
        {
            return;
        }

        (lastChangeCount, secondsSinceUpdate) = (collections.ChangeCount, 0);
        foreach (var type in Types)
        {
            var notification = GetShowNotificationType(type);
            if (shownStates.GetValueOrDefault(type) != notification)
            {
                shownStates[type] = notification;
                WorldMessenger.Pub(new NotificationMessage(type, notification));
            }
        }

        WorldMessenger.Pub(default(NotificationsUpdated));
    }
}
