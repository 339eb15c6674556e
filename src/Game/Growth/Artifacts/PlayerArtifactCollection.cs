using Treasures;

namespace Artifact;

/// <summary>The artifacts that the player has bought, and those that the hero wears.</summary>
public sealed class PlayerArtifactCollection : BasePlayerComponent
{
    public PlayerTreasures Artifacts { get; } = new("artifact", typeof(ArtifactType));

    protected override void Describe(SavedFields fields) => Artifacts.Describe(fields);
}
