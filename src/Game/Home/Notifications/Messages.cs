namespace Notification;

/// <summary>
/// All red dots were checked. Views that have red dots outside of the <see cref="NotificationTree"/> update them now.
/// </summary>
public readonly record struct NotificationsUpdated;

/// <summary>The state of a red dot was updated.</summary>
public readonly record struct NotificationMessage(
    NotificationType NotificationType, ShowNotificationType ShowNotificationType);
