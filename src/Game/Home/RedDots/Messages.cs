namespace Notification;

/// <summary>The red dots have looked again. Whoever shows one that is not in their tree looks too.</summary>
public readonly record struct NotificationLook;

/// <summary>A red dot shows something else.</summary>
public readonly record struct NotificationMessage(
    NotificationType NotificationType, ShowNotificationType ShowNotificationType);
