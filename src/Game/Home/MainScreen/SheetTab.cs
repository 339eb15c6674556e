using Notification;
using UnlockFeature;

namespace UI;

/// <summary>A tab of a sheet: what it opens, and the key of its name.</summary>
public sealed record SheetTab(SheetType Sheet, string Name)
{
    /// <summary>The feature that unlocks the tab, which shows a lock until then.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>Whether the tab is visible. Checked each time the owner of the tab bar is entered.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>The red dot on the tab.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>Whether the tab is visible now.</summary>
    public bool IsThere => IsOffered?.Invoke() != false;
}
