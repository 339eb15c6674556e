namespace Shop;

/// <summary>The text for a permanent bonus of a pack, such as "Crystal in each load +20%".</summary>
/// <param name="Type">The bonus. The key of the text ends with it.</param>
/// <param name="Amount">The number in the text.</param>
public sealed record PackBonusText(ResourceType Type, Func<int> Amount);
