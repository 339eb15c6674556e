using UnlockFeature;

namespace Notification;

/// <summary>The condition of a red dot. While its feature is locked, the dot shows nothing.</summary>
/// <param name="type">The dot.</param>
/// <param name="featureType">The feature that must be unlocked, or none.</param>
/// <param name="check">Returns whether there is something to do.</param>
public sealed class NotificationCondition(NotificationType type, FeatureType featureType, Func<ShowNotificationType> check)
{
    /// <inheritdoc cref="NotificationCondition(NotificationType, FeatureType, Func{ShowNotificationType})"/>
    public NotificationCondition(NotificationType type, FeatureType featureType, Func<bool> check)
        : this(type, featureType, () => check() ? ShowNotificationType.dot : ShowNotificationType.none)
    {
    }

    public NotificationType Type { get; } = type;

    public ShowNotificationType GetShowNotificationType() =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType) ? check() : ShowNotificationType.none;
}
