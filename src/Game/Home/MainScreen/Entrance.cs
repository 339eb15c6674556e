using UnlockFeature;
using UnlockFeature.Message;

namespace UI;

/// <summary>Lets a button be there only while it leads somewhere: its feature is open, and something waits behind it.</summary>
/// <remarks>
/// A button that shall be seen before its feature opens names none here, and carries a <see cref="UIUnlockFeature"/>.
/// </remarks>
public sealed class Entrance(FeatureType featureType = FeatureType.none) : Component
{
    /// <summary>What else must hold, such as that something waits there.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>Looks again whether it leads somewhere.</summary>
    public void Refresh() =>
        Object.Active = Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType) && IsOffered?.Invoke() != false;

    protected override void Created()
    {
        WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);
        Refresh();
    }
}
