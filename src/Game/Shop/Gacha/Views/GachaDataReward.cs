namespace Gacha;

/// <summary>Summoned items, as the argument of the modal that shows them.</summary>
public sealed record GachaDataReward(GachaType GachaType, IReadOnlyList<ResourceItem> Rewards);
