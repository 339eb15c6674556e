using UnlockFeature;
using UnlockFeature.Message;

namespace UI;

/// <summary>Shows a button only while its feature is unlocked and a further condition is met.</summary>
/// <remarks>
/// For a button that is visible, but locked before its feature is unlocked, use <see cref="UIUnlockFeature"/> instead,
/// and pass no feature here.
/// </remarks>
public sealed class ButtonVisibility(FeatureType featureType = FeatureType.none) : Component
{
    /// <summary>The further condition, such as that the view behind the button has any content.</summary>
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
