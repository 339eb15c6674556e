namespace Notification;

/// <summary>All red dots were checked. Views with dots of their own, which are not in the tree, update now.</summary>
public readonly record struct NotificationsUpdated;

/// <summary>What a red dot shows now.</summary>
public readonly record struct NotificationMessage(
    NotificationType NotificationType, ShowNotificationType ShowNotificationType);
