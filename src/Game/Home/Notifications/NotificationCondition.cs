using UnlockFeature;

namespace Notification;

/// <summary>The condition of a red dot. While its feature is locked, the red dot is hidden.</summary>
/// <remarks>
/// There is one condition for each type of red dot. If there is a second reason to show the dot of a button, that reason
/// has a type of its own, below the button's type in <see cref="NotificationTree"/>.
/// </remarks>
/// <param name="type">The red dot.</param>
/// <param name="featureType">The feature that must be unlocked, or none.</param>
/// <param name="check">Returns whether the player can do or claim something there.</param>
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
