using Notification;
using UnlockFeature;

namespace UI;

/// <summary>The data of a button beside the battle, which a feature adds to <see cref="SideButtons"/>.</summary>
/// <remarks>The button is visible while its feature is unlocked and <see cref="IsOffered"/> returns true.</remarks>
/// <param name="place">The position of the button. Its name is also that of the icon.</param>
/// <param name="view">The key of the modal or activity that the button opens.</param>
/// <param name="name">
/// The key of the text below the button. About nine letters fit. If the name of the feature is longer, use a shorter text
/// from main_menu.csv.
/// </param>
public sealed class SideButton(SideButtonPlace place, Enum view, string name)
{
    public SideButtonPlace Place => place;

    public Enum View => view;

    public string Name => name;

    /// <summary>The name of the icon in the folder icon_menu.</summary>
    public string Icon { get; init; } = $"{place}";

    /// <summary>The feature that must be unlocked.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>The red dot on the button.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>A further condition for the button to be visible. Checked every second.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>The time left, such as of an offer. It replaces the name until it is over. Read every second.</summary>
    public Func<TimeSpan>? TimeLeft { get; init; }

    /// <summary>A text that replaces the name, such as the name of a hero to win. Read every second.</summary>
    public Func<string>? Caption { get; init; }

    /// <summary>Called by a click instead of opening the view.</summary>
    public Action? Clicked { get; init; }

    /// <summary>Reports a click to the analytics, after the view has begun to open.</summary>
    public Action? ReportClick { get; init; }

    /// <summary>Opens the view, and reports the click. Called by a click on the button.</summary>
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

        ReportClick?.Invoke();
    }
}
