namespace Shop;

/// <summary>The condition under which packs of one type are of use to the player.</summary>
/// <param name="Type">The type.</param>
/// <param name="IsOfUse">Checks the condition. Called before a pack is listed, announced or sold.</param>
public sealed record PackRule(PackType Type, Func<bool> IsOfUse);
