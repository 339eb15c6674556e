using PlayerData;

namespace Ads;

/// <summary>Rewards for watching.</summary>
public sealed class AdsService() : PlayerServiceBase<PlayerAdsCollection>(Saved.AdsCollection)
{
    /// <summary>All rewarded ads ever watched.</summary>
    public int GetAdCount() => Collection.AdCount;
}
