namespace Notification;

/// <summary>The state of a red dot: hidden, shown, or replaced by a purple badge because an ad can be watched.</summary>
public enum ShowNotificationType
{
    none = 0,
    dot = 1,
    ad = 2,
}
