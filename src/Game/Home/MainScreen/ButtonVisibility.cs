using UnlockFeature;
using UnlockFeature.Message;

namespace UI;

/// <summary>Shows a button only while its feature is unlocked and there is something behind it.</summary>
/// <remarks>
/// A button that is visible before its feature is unlocked needs a <see cref="UIUnlockFeature"/> instead, and no
/// feature here.
/// </remarks>
public sealed class ButtonVisibility(FeatureType featureType = FeatureType.none) : Component
{
    /// <summary>A further condition, such as that there is something behind the button.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>Shows or hides the button.</summary>
    public void Refresh() =>
        Object.Active = Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType) && IsOffered?.Invoke() != false;

    protected override void Created()
    {
        WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);
        Refresh();
    }
}
