namespace EventFruit;

/// <summary>A fruit: the weight with which it is picked at random, and its rewards.</summary>
public sealed record FruitCsv(int Id, float Weight, IReadOnlyList<ResourceItem> Rewards);
