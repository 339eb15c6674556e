namespace EventFruit;

/// <summary>A fruit: how often it is found, and what is in it.</summary>
public sealed record FruitCsv(int Id, float Weight, IReadOnlyList<ResourceItem> Rewards);
