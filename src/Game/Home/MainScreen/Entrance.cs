using UnlockFeature;
using UnlockFeature.Message;

namespace UI;

/// <summary>Lets a button be there only while it leads somewhere: its view is built and its feature open.</summary>
/// <remarks>
/// So a button of the menus can stand in its place long before there is anything behind it. One that shall be seen before
/// its feature opens names none here, and carries a <see cref="UIUnlockFeature"/>.
/// </remarks>
public sealed class Entrance(Enum view, FeatureType featureType = FeatureType.none) : Component
{
    /// <summary>What else must hold, such as that something waits there.</summary>
    public Func<bool>? IsOffered { get; init; }

    /// <summary>Looks again whether it leads somewhere.</summary>
    public void Refresh() =>
        Object.Active = Views.Find(view) is not null &&
            Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType) && IsOffered?.Invoke() != false;

    protected override void Created()
    {
        WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);
        Refresh();
    }
}
