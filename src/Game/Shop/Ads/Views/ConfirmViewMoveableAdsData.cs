namespace MovableAds;

/// <summary>What a chest holds that the player has caught, and what opens it.</summary>
public sealed record ConfirmViewMoveableAdsData(ResourceItem Reward, Action OnViewAd);
