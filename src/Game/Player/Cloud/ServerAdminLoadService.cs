using Events;
using Shop;

namespace ServerAdminDatabase;

/// <summary>Learns from the cloud which events run and which packs are on sale.</summary>
public sealed class ServerAdminLoadService
{
    private readonly LoadService<ServerAdminEventTimeDocument> eventTimesDocument =
        new(ServerAdminDocumentName.EVENT_TIMES);

    private readonly LoadService<ServerAdminBundleTimeDocument> bundleTimesDocument =
        new(ServerAdminDocumentName.SHOP_BUNDLE_TIMES);

    /// <summary>When packs are on sale; empty before the cloud told.</summary>
    public IReadOnlyDictionary<PackType, BundleTime> BundleTimes { get; private set; } =
        new Dictionary<PackType, BundleTime>();

    /// <summary>Loads the events, and the sales if they are asked for. A failure leaves what is known.</summary>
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
        var times = new Dictionary<EventType, EventTime>();
        foreach (var time in eventTimesDocument.GetSnapshot()!.EventTimes)
        {
            time.CalculateEventTime();
            times.TryAdd(time.EventType, time);
        }

        PlayerService.EventService.SetEventTimes(times);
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
