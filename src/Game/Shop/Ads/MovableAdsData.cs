namespace MovableAds;

/// <summary>
/// A chest flies by and offers a reward for an ad. Published by the ads service with the seconds it stays.
/// </summary>
public readonly record struct MovableAdsData(float Duration, ResourceItem Reward);
