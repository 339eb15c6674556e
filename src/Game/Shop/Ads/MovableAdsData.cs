namespace MovableAds;

/// <summary>
/// A chest flies by, which can be opened for an ad. Published by the ads service. Duration is the time in seconds that
/// it takes across the screen.
/// </summary>
public readonly record struct MovableAdsData(float Duration, ResourceItem Reward);
