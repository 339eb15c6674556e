using Notification;

namespace UI;

/// <summary>The dot on the corner of whatever waits for the player. It pops when it appears.</summary>
public sealed class RedDot : Picture
{
    private const float PopTime = 0.25f;

    public RedDot()
    {
        Floats = true;
        Anchor = Anchor.At(1, 0);
        Offset = new Vector2(-14, 8);
    }

    /// <summary>Shows a plain dot, or a larger one for an ad, or goes.</summary>
    public void Show(ShowNotificationType news)
    {
        Active = news != ShowNotificationType.none;
        Key = news == ShowNotificationType.ad ? "ui/dot_ad" : "ui/dot_red";
        Size = news == ShowNotificationType.ad ? 44 : 32;
    }

    protected override void Enabled()
    {
        Scale = Vector2.Zero;
        Animate().ScaleTo(1, PopTime, Ease.Back);
    }

    protected override void Disabled() => Scale = Vector2.One;
}
