namespace MovableAds;

/// <summary>
/// The reward in a flying chest that the player has clicked, and the action that shows the ad and opens it.
/// </summary>
public sealed record ConfirmViewMoveableAdsData(ResourceItem Reward, Action OnViewAd);
