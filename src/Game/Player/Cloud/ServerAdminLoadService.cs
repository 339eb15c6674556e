using Events;
using Shop;

namespace ServerAdminDatabase;

/// <summary>Loads the schedules of events and of pack sales from the cloud.</summary>
public sealed class ServerAdminLoadService
{
    private readonly LoadService<ServerAdminEventTimeDocument> eventTimesDocument =
        new(ServerAdminDocumentName.EVENT_TIMES);

    private readonly LoadService<ServerAdminBundleTimeDocument> bundleTimesDocument =
        new(ServerAdminDocumentName.SHOP_BUNDLE_TIMES);

    /// <summary>When each kind of pack is on sale; empty until that is loaded.</summary>
    public IReadOnlyDictionary<PackType, BundleTime> BundleTimes { get; private set; } =
        new Dictionary<PackType, BundleTime>();

    /// <summary>
    /// Loads the schedule of events and, if asked for, that of pack sales. On failure the last known ones stay.
    /// </summary>
    public Task OnOnlineLoadData(bool loadShopBundle) => loadShopBundle
        ? Task.WhenAll(LoadEventDataServerAdmin(), LoadBundleTimeServerAdmin())
        : LoadEventDataServerAdmin();

    private async Task LoadEventDataServerAdmin()
    {
        if (!await eventTimesDocument.Load())
        {
            return;
        }

        Log.Info("Load event config from Firestore");
        var eventTimes = new Dictionary<EventType, EventTime>();
        foreach (var eventTime in eventTimesDocument.GetSnapshot()!.EventTimes)
        {
            eventTime.CalculateEventTime();
            eventTimes.TryAdd(eventTime.EventType, eventTime);
        }

        PlayerService.EventService.SetEventTimes(eventTimes);
    }

    private async Task LoadBundleTimeServerAdmin()
    {
        if (await bundleTimesDocument.Load())
        {
            Log.Info("Load Shop bundle time config from Firestore");
            BundleTimes = bundleTimesDocument.GetSnapshot()!.BundleTimes;
            WorldMessenger.Pub(default(BundleTimesLoaded));
        }
    }
}
