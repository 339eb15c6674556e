using Notification;

namespace UI;

/// <summary>A button that can carry a red dot, and that can look closed while it still answers.</summary>
/// <remarks>
/// What every button has keeps its name: <see cref="Button.Clicked"/>, <see cref="Button.Text"/>,
/// <see cref="Node.Interactable"/>. Its click is heard by itself.
/// </remarks>
public class BaseButtonUI : Button
{
    private RedDot? noti;
    private bool? looksOpen;

    public BaseButtonUI(ButtonLook look = ButtonLook.None, string text = "")
        : base(look, text)
    {
    }

    /// <summary>On whose corner the red dot sits.</summary>
    protected virtual Node NotiCorner => this;

    public override bool IsGrey => !(looksOpen ?? Interactable);

    /// <summary>Names it, unless the name is empty, and says whether it can be pressed.</summary>
    public void SetData(string buttonName, bool interactable)
    {
        if (!string.IsNullOrEmpty(buttonName))
        {
            Text = buttonName;
        }

        SetInteractable(interactable);
    }

    /// <summary>Says whether it can be pressed. Its look follows, unless that is to stay as it is.</summary>
    public void SetInteractable(bool value, bool changeSprite = true)
    {
        looksOpen = changeSprite ? value : !IsGrey;
        Interactable = value;
    }

    /// <summary>Changes its look alone: a grey one that can be pressed tells its owner, who tells the player why not.</summary>
    public void SetSprite(bool interactable) => looksOpen = interactable;

    /// <summary>Shows or takes away the red dot.</summary>
    public void SetNoti(bool value) => SetNoti(value ? ShowNotificationType.dot : ShowNotificationType.none);

    /// <summary>Shows that something can be done, or that an ad waits, or takes that away.</summary>
    public void SetNoti(ShowNotificationType news)
    {
        if (news != ShowNotificationType.none || noti is not null)
        {
            noti ??= NotiCorner.Add(new RedDot());
            noti.Show(news);
        }
    }
}
