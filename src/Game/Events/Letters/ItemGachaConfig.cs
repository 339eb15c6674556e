namespace EventLetter;

/// <summary>A prize, and how many of it are in the pool of a season.</summary>
public sealed record ItemGachaConfig(int Id, ResourceItem Reward, int NumberInPool);
