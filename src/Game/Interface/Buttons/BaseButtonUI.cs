using Notification;

namespace UI;

/// <summary>A button that can have a red dot, and can look disabled while it still reacts to clicks.</summary>
/// <remarks>
/// Use <see cref="Button.Clicked"/>, <see cref="Button.Text"/> and <see cref="Node.Interactable"/> as with any button.
/// The sound of clicks is played for all buttons in one place.
/// </remarks>
public class BaseButtonUI : Button
{
    private NotificationBadge? noti;
    private bool? looksOpen;

    public BaseButtonUI(ButtonStyle style = ButtonStyle.None, string text = "")
        : base(style, text)
    {
    }

    /// <summary>The node that has the red dot on its corner.</summary>
    protected virtual Node NotiCorner => this;

    public override bool IsGrey => !(looksOpen ?? Interactable);

    /// <summary>Sets the text, unless that is empty, and whether the button can be pressed.</summary>
    public void SetData(string buttonName, bool interactable)
    {
        if (!string.IsNullOrEmpty(buttonName))
        {
            Text = buttonName;
        }

        SetInteractable(interactable);
    }

    /// <summary>Sets whether the button can be pressed and, if changeSprite is true, whether it looks so.</summary>
    public void SetInteractable(bool value, bool changeSprite = true)
    {
        looksOpen = changeSprite ? value : !IsGrey;
        Interactable = value;
    }

    /// <summary>Sets the look only. A grey button can still be pressed, so that its owner can explain it.</summary>
    public void SetSprite(bool interactable) => looksOpen = interactable;

    /// <summary>Shows or hides the red dot.</summary>
    public void SetNoti(bool value) => SetNoti(value ? ShowNotificationType.dot : ShowNotificationType.none);

    /// <summary>Shows a red dot, a larger one for an ad, or none.</summary>
    public void SetNoti(ShowNotificationType notification)
    {
        if (notification != ShowNotificationType.none || noti is not null)
        {
            noti ??= NotiCorner.Add(new NotificationBadge());
            noti.Show(notification);
        }
    }
}
