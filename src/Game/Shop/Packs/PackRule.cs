namespace Shop;

/// <summary>Says whether packs of one type are still worth anything to this player.</summary>
/// <param name="Type">The type.</param>
/// <param name="IsOfUse">Returns whether they are. Every list, tab and red dot asks this, and each purchase.</param>
public sealed record PackRule(PackType Type, Func<bool> IsOfUse);
