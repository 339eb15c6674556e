using Notification;
using UnlockFeature;

namespace UI;

/// <summary>A button beside the battle, as a feature asks for it.</summary>
/// <remarks>It is there once its feature is open, and as long as there is something behind it.</remarks>
/// <param name="place">Its place, and the name of its picture among those of the menu.</param>
/// <param name="view">The modal or activity that it opens.</param>
/// <param name="name">The key of its name.</param>
public sealed class SideButton(SideButtonPlace place, Enum view, string name)
{
    public SideButtonPlace Place => place;

    public Enum View => view;

    public string Name => name;

    /// <summary>Its picture among those of the menu.</summary>
    public string Icon { get; init; } = $"{place}";

    /// <summary>What must be open for it to be there.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>Which red dot it carries.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>What else must hold for it to be there. Asked each second.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>How long it lasts: stands in place of the name while there is any time left. Asked each second.</summary>
    public Func<TimeSpan>? TimeLeft { get; init; }

    /// <summary>What it says in place of its name, such as who is to be won. Asked each second.</summary>
    public Func<string>? Caption { get; init; }

    /// <summary>What a tap does, if that is more than to open the view.</summary>
    public Action? Clicked { get; init; }

    /// <summary>Reports a tap, once the view has been asked for.</summary>
    public Action? Report { get; init; }

    /// <summary>Does what a tap does.</summary>
    public void Open()
    {
        if (Clicked is not null)
        {
            Clicked();
        }
        else if (View is ModalType modal)
        {
            UIService.OpenModalAsync(modal).Forget();
        }
        else if (View is ActivityType activity)
        {
            UIService.OpenActivityAsync(activity).Forget();
        }

        Report?.Invoke();
    }
}
