namespace Notification;

/// <summary>
/// A red dot shows something else. Published for the node itself, then for each one above it up to the root.
/// </summary>
public readonly record struct NotificationMessage(
    NotificationType NotificationType, ShowNotificationType ShowNotificationType);
