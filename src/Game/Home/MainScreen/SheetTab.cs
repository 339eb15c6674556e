using Notification;
using UnlockFeature;

namespace UI;

/// <summary>A tab of a sheet: what it opens, and the key of its name.</summary>
public sealed record SheetTab(SheetType Sheet, string Name)
{
    /// <summary>What must be open for it to be there.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>What else must hold for it to be there. Looked at each time its owner is entered.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>Which red dot it carries.</summary>
    public NotificationType Notification { get; init; }

    /// <summary>Whether it leads somewhere now.</summary>
    public bool IsThere => IsOffered?.Invoke() != false;
}
