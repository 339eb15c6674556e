using UnlockFeature;

namespace Notification;

/// <summary>What one red dot waits for. As long as its feature is closed it shows nothing.</summary>
public sealed class NotificationCondition
{
    private readonly FeatureType featureType;
    private readonly Func<ShowNotificationType> look;

    /// <param name="type">The dot.</param>
    /// <param name="featureType">What must be open; none for what always is.</param>
    /// <param name="look">Asks the feature whether there is something to do.</param>
    public NotificationCondition(NotificationType type, FeatureType featureType, Func<ShowNotificationType> look)
    {
        this.featureType = featureType;
        this.look = look;
        Singleton.Of<Dictionary<NotificationType, NotificationCondition>>().Add(type, this);
    }

    /// <inheritdoc cref="NotificationCondition(NotificationType, FeatureType, Func{ShowNotificationType})"/>
    public NotificationCondition(NotificationType type, FeatureType featureType, Func<bool> look)
        : this(type, featureType, () => look() ? ShowNotificationType.dot : ShowNotificationType.none)
    {
    }

    public ShowNotificationType GetShowNotificationType() =>
        Singleton.Of<UnlockFeatureService>().IsThere(featureType) ? look() : ShowNotificationType.none;
}
