using Notification;
using UnlockFeature;

namespace UI;

/// <summary>A tab of a <see cref="SheetCustomMenuBarController"/>.</summary>
/// <param name="Sheet">The sheet that the tab opens.</param>
/// <param name="Name">The key of the tab's name.</param>
public sealed record SheetTab(SheetType Sheet, string Name)
{
    /// <summary>The feature that must be unlocked. Until then the tab shows a lock.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>Returns whether the tab is visible. Checked each time before the tab bar appears.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>The red dot on the tab.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>Whether the tab is visible now.</summary>
    public bool IsVisible => IsOffered?.Invoke() != false;
}
