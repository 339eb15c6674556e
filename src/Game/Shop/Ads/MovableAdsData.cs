namespace MovableAds;

/// <summary>
/// A chest appears, flies by and can be opened for an ad. Published by <see cref="Ads.AdsService"/>. Duration is the time
/// in seconds that it takes to cross the screen.
/// </summary>
public readonly record struct MovableAdsData(float Duration, ResourceItem Reward);
