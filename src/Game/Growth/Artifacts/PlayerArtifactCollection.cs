using Treasures;

namespace Artifact;

/// <summary>The player's saved artifacts: which are bought, their levels, and which are equipped.</summary>
public sealed class PlayerArtifactCollection : BasePlayerComponent
{
    public PlayerTreasures Artifacts { get; } = new("artifact", typeof(ArtifactType));

    protected override void Describe(SavedFields fields) => Artifacts.Describe(fields);
}
