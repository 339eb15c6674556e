using Events;

namespace PlayerData;

/// <summary>The events that players can enter. Each adds its own in a part of this class.</summary>
public sealed partial class EventEntrances : Registry<EventEntrance>
{
    /// <summary>Those whose view is there.</summary>
    public static IEnumerable<EventEntrance> Built => Singleton.Of<EventEntrances>().Entries
        .Where(static entrance => UnlockFeature.FeaturePlaces.IsBuilt(entrance.Feature));
}
