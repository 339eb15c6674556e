using Notification;
using UnlockFeature;

namespace UI;

/// <summary>The data of a button beside the battle, which a feature adds to <see cref="SideButtons"/>.</summary>
/// <remarks>The button is visible while its feature is unlocked and there is something behind it.</remarks>
/// <param name="place">Its position, whose name is also that of the icon.</param>
/// <param name="view">The modal or activity that it opens.</param>
/// <param name="name">The key of its name.</param>
public sealed class SideButton(SideButtonPlace place, Enum view, string name)
{
    public SideButtonPlace Place => place;

    public Enum View => view;

    public string Name => name;

    /// <summary>The name of its icon in the folder icon_menu.</summary>
    public string Icon { get; init; } = $"{place}";

    /// <summary>The feature that must be unlocked.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>The red dot on the button.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>A further condition for the button to be visible. Checked every second.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>The time that is left, shown instead of the name until it is over. Read every second.</summary>
    public Func<TimeSpan>? TimeLeft { get; init; }

    /// <summary>A text that is shown instead of the name, such as who can be won. Read every second.</summary>
    public Func<string>? Caption { get; init; }

    /// <summary>What a click does, if not just opening the view.</summary>
    public Action? Clicked { get; init; }

    /// <summary>Reports a click to the analytics, after the view was asked to open.</summary>
    public Action? Report { get; init; }

    /// <summary>Does what a click does.</summary>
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
