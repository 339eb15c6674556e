using Owned;

namespace Gear;

/// <summary>The player's saved weapons or armors, and which of them is equipped.</summary>
/// <param name="kind">The prefix of the keys in the save.</param>
public sealed class PlayerGears(string kind)
{
    private readonly string ownedKey = kind + "_owned";
    private readonly string equippedKey = kind + "_equipped";

    public OwnedStock Owned { get; } = new("type");

    /// <summary>The id of the equipped weapon or armor, or -1.</summary>
    public int EquippedId { get; set; } = OwnedConstant.NONE;

    public void Describe(SavedFields fields)
    {
        Owned.Describe(fields, ownedKey);
        EquippedId = fields.Value(equippedKey, EquippedId);
    }
}
