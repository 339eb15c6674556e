using Owned;

namespace Gear;

/// <summary>What the player has of one kind of gear.</summary>
/// <param name="kind">Its name in the saves.</param>
public sealed class PlayerGears(string kind)
{
    private readonly string ownedKey = kind + "_owned";
    private readonly string equippedKey = kind + "_equipped";

    public OwnedStock Owned { get; } = new("type");

    /// <summary>What the hero wears, or -1.</summary>
    public int Equipped { get; set; } = OwnedConstant.NONE;

    public void Describe(SavedFields fields)
    {
        Owned.Describe(fields, ownedKey);
        Equipped = fields.Value(equippedKey, Equipped);
    }
}
