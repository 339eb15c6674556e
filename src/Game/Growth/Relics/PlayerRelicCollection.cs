using Treasures;

namespace Relic;

/// <summary>The relics that the player has found, and those that the hero wears.</summary>
public sealed class PlayerRelicCollection : BasePlayerComponent
{
    public PlayerTreasures Relics { get; } = new("relic", typeof(RelicType));

    /// <summary>The kinds that are collapsed in the collection window. Each device has its own.</summary>
    public List<RelicType> Folded { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        Relics.Describe(fields);
        fields.OnDevice.Values("relic_collection_collapse", Folded);
    }
}
