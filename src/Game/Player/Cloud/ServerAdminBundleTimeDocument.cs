using Shop;

namespace ServerAdminDatabase;

/// <summary>When each kind of pack is on sale.</summary>
public sealed class ServerAdminBundleTimeDocument : ISaved
{
    public Dictionary<PackType, BundleTime> BundleTimes { get; } = [];

    public void Describe(SavedFields fields) =>
        fields.Items(ServerAdminTag.BUNDLE_TIME, BundleTimes, static time => time.PackType);
}
