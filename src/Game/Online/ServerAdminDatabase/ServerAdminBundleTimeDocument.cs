using FirebaseBackend;
using Shop;

namespace ServerAdminDatabase;

/// <summary>When each kind of pack is on sale.</summary>
public sealed class ServerAdminBundleTimeDocument : IFirestoreDeserialize
{
    public IReadOnlyDictionary<PackType, BundleTime> BundleTimes { get; private set; } =
        new Dictionary<PackType, BundleTime>();

    public void Deserialize(IReadOnlyDictionary<string, object?> data)
    {
        var times = new Dictionary<PackType, BundleTime>();
        foreach (var entry in FirestoreUtils.ToDictionary(data, ServerAdminTag.BUNDLE_TIME).Values)
        {
            var time = new BundleTime();
            time.Deserialize((IReadOnlyDictionary<string, object?>)entry!);
            times.TryAdd(time.PackType, time);
        }

        BundleTimes = times;
    }
}
