namespace Shop;

/// <summary>Says whether packs of one type are still worth anything to this player.</summary>
/// <param name="Type">The type.</param>
/// <param name="IsOfUse">Asked by every list, tab and dot, and before a purchase.</param>
public sealed record PackUse(PackType Type, Func<bool> IsOfUse);
