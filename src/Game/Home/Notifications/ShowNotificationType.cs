namespace Notification;

/// <summary>What a red dot shows: nothing, a dot, or that an ad waits.</summary>
public enum ShowNotificationType
{
    none = 0,
    dot = 1,
    ad = 2,
}
