namespace Shop;

/// <summary>Something that a pack gives for good, as its card tells it: "Crystal in each load +20%".</summary>
/// <param name="Type">What it gives; its text is named after that.</param>
/// <param name="Amount">The number in the text.</param>
public sealed record PackLine(ResourceType Type, Func<int> Amount);
