namespace Shop;

/// <summary>The condition under which packs of one type are of use to the player.</summary>
/// <param name="Type">The type.</param>
/// <param name="IsOfUse">Checks the condition. Called before a pack is listed, announced or sold.</param>
public sealed record PackRule(PackType Type, Func<bool> IsOfUse)
{
    /// <summary>
    /// Whether the player has the permanent bonuses of this type's one-time pack. That pack is then of no more use, but the
    /// type's daily and weekly packs still are. The shop's own count of purchases is not enough to know this: it starts at
    /// zero again if the shop's file was damaged.
    /// </summary>
    public Func<bool> IsOneTimePackOwned { get; init; } = static () => false;
}
