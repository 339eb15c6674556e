using Foundation.Singletons;
using PlayerData;

namespace Ads;

/// <summary>Rewards for watching.</summary>
public sealed class AdsService
{
    private readonly PlayerAdsCollection collection =
        Singleton.Of<PlayerSaveLoadService>().AdsCollection.GetSnapshot() ?? new PlayerAdsCollection();

    /// <summary>All rewarded ads ever watched.</summary>
    public int GetAdCount() => collection.AdCount;
}
