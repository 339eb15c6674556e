using Notification;

namespace UI;

/// <summary>The red dot on the corner of a button that leads to something new for the player.</summary>
public sealed class NotificationBadge : Picture
{
    private const float PopTime = 0.25f;

    public NotificationBadge()
    {
        Floats = true;
        Anchor = Anchor.At(1, 0);
        Offset = new Vector2(-14, 8);
    }

    /// <summary>Shows a plain dot, a larger one for an ad, or none.</summary>
    public void Show(ShowNotificationType notification)
    {
        Active = notification != ShowNotificationType.none;
        Key = notification == ShowNotificationType.ad ? "ui/dot_ad" : "ui/dot_red";
        Size = notification == ShowNotificationType.ad ? 44 : 32;
    }

    protected override void Enabled()
    {
        Scale = Vector2.Zero;
        Animate().ScaleTo(1, PopTime, Ease.Back);
    }

    protected override void Disabled() => Scale = Vector2.One;
}
