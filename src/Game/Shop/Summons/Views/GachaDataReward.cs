namespace Gacha;

/// <summary>What was summoned, to show.</summary>
public sealed record GachaDataReward(GachaType GachaType, IReadOnlyList<ResourceItem> Rewards);
