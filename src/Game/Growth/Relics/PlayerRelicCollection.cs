using Treasures;

namespace Relic;

/// <summary>The player's saved relics: which are found, their levels, and which are equipped.</summary>
public sealed class PlayerRelicCollection : BasePlayerComponent
{
    public PlayerTreasures Relics { get; } = new("relic", typeof(RelicType));

    /// <summary>The kinds of relics that are collapsed in the modal with all relics. Not saved in the cloud.</summary>
    public List<RelicType> CollapsedKinds { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        Relics.Describe(fields);
        fields.DeviceOnly.Values("relic_collection_collapse", CollapsedKinds);
    }
}
