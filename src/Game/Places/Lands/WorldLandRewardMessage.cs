namespace WorldLand;

/// <summary>What was harvested, for the window that shows it.</summary>
/// <param name="Reward">The soul.</param>
/// <param name="ExpReceive">The world experience that it brought.</param>
public sealed record WorldLandRewardMessage(ResourceItem Reward, int ExpReceive);
