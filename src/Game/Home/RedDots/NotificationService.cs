using Ads;
using Ads.Message;
using UnlockFeature.Message;

namespace Notification;

/// <summary>The red dots that lead the player from the menu to what can be done.</summary>
/// <remarks>Nothing is remembered: who changes something pushes its dot, which looks again, as do all above it.</remarks>
public sealed class NotificationService
{
    private IReadOnlyDictionary<NotificationType, NotificationCondition>? conditions;

    /// <summary>Lets the dots look from now on. Before the player's data is loaded there is nothing to see.</summary>
    public void InitData()
    {
        conditions = NotificationConditions.All;
        WorldMessenger.Sub<EarnRemoveAd>(PushAll);
        WorldMessenger.Sub<RemoveAdOver>(PushAll);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(PushAll);
    }

    /// <summary>Looks again whether something can be done there, and tells whoever shows it or what leads there.</summary>
    public void PushNotification(NotificationType type)
    {
        if (conditions is null)
        {
            return;
        }

        for (; type != NotificationType.none; type = NotificationTree.Above(type))
        {
            WorldMessenger.Pub(new NotificationMessage(type, GetShowNotificationType(type)));
        }
    }

    /// <summary>What a dot shows now: its own news, or else those below it. An ad counts only without others.</summary>
    public ShowNotificationType GetShowNotificationType(NotificationType type)
    {
        var shown = conditions?.GetValueOrDefault(type)?.GetShowNotificationType() ?? ShowNotificationType.none;
        var below = NotificationTree.Below(type);
        for (var i = 0; i < below.Count && shown != ShowNotificationType.dot; i++)
        {
            var news = GetShowNotificationType(below[i]);
            shown = news == ShowNotificationType.none ? shown : news;
        }

        // Players who have bought the ads away get a plain dot instead of the ad sign.
        return shown == ShowNotificationType.ad && Singleton.Of<AdsService>().CanActiveRemoveAd()
            ? ShowNotificationType.dot
            : shown;
    }

    private void PushAll()
    {
        foreach (var type in conditions!.Keys)
        {
            PushNotification(type);
        }
    }
}
