using UnlockFeature;

namespace Notification;

/// <summary>What one red dot waits for. As long as its feature is closed it shows nothing.</summary>
/// <param name="type">The dot.</param>
/// <param name="featureType">What must be open; none for what always is.</param>
/// <param name="look">Asks the feature whether there is something to do.</param>
public sealed class NotificationCondition(NotificationType type, FeatureType featureType, Func<ShowNotificationType> look)
{
    /// <inheritdoc cref="NotificationCondition(NotificationType, FeatureType, Func{ShowNotificationType})"/>
    public NotificationCondition(NotificationType type, FeatureType featureType, Func<bool> look)
        : this(type, featureType, () => look() ? ShowNotificationType.dot : ShowNotificationType.none)
    {
    }

    public NotificationType Type { get; } = type;

    public ShowNotificationType GetShowNotificationType() =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType) ? look() : ShowNotificationType.none;
}
