using Notification;

namespace UI;

/// <summary>A button that can have a red dot, and can look disabled while it still reacts to clicks.</summary>
/// <remarks>
/// Use <see cref="Button.Clicked"/>, <see cref="Button.Text"/> and <see cref="Node.Interactable"/> as with any button.
/// ToggleSound plays the sound of clicks for all buttons.
/// </remarks>
public class BaseButtonUI : Button
{
    private NotificationBadge? notificationBadge;
    private bool? looksEnabled;

    public BaseButtonUI(ButtonStyle style = ButtonStyle.None, string text = "")
        : base(style, text)
    {
    }

    /// <summary>The node that has the red dot on its corner.</summary>
    protected virtual Node RedDotHolder => this;

    public override bool IsGrey => !(looksEnabled ?? Interactable);

    /// <summary>Sets the text, unless it is empty, and whether the button can be clicked.</summary>
    public void SetData(string buttonName, bool interactable)
    {
        if (!string.IsNullOrEmpty(buttonName))
        {
            Text = buttonName;
        }

        SetInteractable(interactable);
    }

    /// <summary>Sets whether the button can be clicked, and if changeSprite is true also whether it is grey.</summary>
    public void SetInteractable(bool value, bool changeSprite = true)
    {
        looksEnabled = changeSprite ? value : !IsGrey;
        Interactable = value;
    }

    /// <summary>Sets the look only. A grey button can still be clicked, so that its owner can explain why.</summary>
    public void SetSprite(bool interactable) => looksEnabled = interactable;

    /// <summary>Shows or hides the red dot.</summary>
    public void SetNoti(bool value) => SetNoti(value ? ShowNotificationType.dot : ShowNotificationType.none);

    /// <summary>Shows a red dot, the purple badge for an ad, or nothing.</summary>
    public void SetNoti(ShowNotificationType notification)
    {
        if (notification != ShowNotificationType.none || notificationBadge is not null)
        {
            notificationBadge ??= RedDotHolder.Add(new NotificationBadge());
            notificationBadge.Show(notification);
        }
    }
}
