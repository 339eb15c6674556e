using Ads;

namespace Notification;

/// <summary>The red dots that lead the player from the menu to what can be done.</summary>
/// <remarks>
/// No feature tells them anything. They look again in the frame in which something was saved, and each second for what
/// time alone brings. All look, because that costs no more than to know which ones need it.
/// </remarks>
public sealed class NotificationService : Component, ILateUpdate
{
    private static readonly NotificationType[] Types = Enum.GetValues<NotificationType>();
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private readonly Dictionary<NotificationType, ShowNotificationType> shown = [];
    private IReadOnlyDictionary<NotificationType, NotificationCondition>? conditions;
    private int seenChanges;
    private float sinceLook;

    /// <summary>Lets the dots look from now on. Before the player's data is loaded there is nothing to see.</summary>
    public void InitData() => conditions = NotificationConditions.All;

    /// <summary>What a dot shows now: its own news, or else those below it. An ad counts only without others.</summary>
    public ShowNotificationType GetShowNotificationType(NotificationType type)
    {
        var news = conditions?.GetValueOrDefault(type)?.GetShowNotificationType() ?? ShowNotificationType.none;
        var below = NotificationTree.Below(type);
        for (var i = 0; i < below.Count && news != ShowNotificationType.dot; i++)
        {
            var theirs = GetShowNotificationType(below[i]);
            news = theirs == ShowNotificationType.none ? news : theirs;
        }

        // Players who have bought the ads away get a plain dot instead of the ad sign.
        return news == ShowNotificationType.ad && Singleton.Of<AdsService>().CanActiveRemoveAd()
            ? ShowNotificationType.dot
            : news;
    }

    /// <summary>Looks again at once, and tells of this dot and of all above it, whether or not they have changed.</summary>
    public void PushNotification(NotificationType type)
    {
        for (; conditions is not null && type != NotificationType.none; type = NotificationTree.Above(type))
        {
            shown[type] = GetShowNotificationType(type);
            WorldMessenger.Pub(new NotificationMessage(type, shown[type]));
        }
    }

    void ILateUpdate.LateUpdate()
    {
        sinceLook += Clock.RealDelta;
        if (conditions is null || (collections.Changes == seenChanges && sinceLook < TimeConstant.TIME_STEP_REAL_TIME))
        {
            return;
        }

        (seenChanges, sinceLook) = (collections.Changes, 0);
        foreach (var type in Types)
        {
            var news = GetShowNotificationType(type);
            if (shown.GetValueOrDefault(type) != news)
            {
                shown[type] = news;
                WorldMessenger.Pub(new NotificationMessage(type, news));
            }
        }

        WorldMessenger.Pub(default(NotificationLook));
    }
}
