namespace EventFruit;

/// <summary>A fruit: the weight with which it is drawn, and what is in it.</summary>
public sealed record FruitCsv(int Id, float Weight, IReadOnlyList<ResourceItem> Rewards);
