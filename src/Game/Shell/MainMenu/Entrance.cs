using Engine;
using Foundation.Singletons;
using PubSub;
using ScreenNavigator;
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

    /// <summary>Whether its place stays free while it is not there.</summary>
    public bool KeepsRoom { get; init; }

    /// <summary>Looks again whether it leads somewhere.</summary>
    public void Refresh()
    {
        var isThere = Views.Find(view) is not null && IsOffered?.Invoke() != false &&
            Singleton.Of<UnlockFeatureService>().IsUnlocked(featureType);
        if (KeepsRoom && Object is Node node)
        {
            node.Visible = isThere;
        }
        else
        {
            Object.Active = isThere;
        }
    }

    protected override void Created()
    {
        WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);
        Refresh();
    }
}
