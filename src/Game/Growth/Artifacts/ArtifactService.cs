namespace Artifact;

/// <summary>The player's artifacts.</summary>
public sealed class ArtifactService
{
    /// <summary>Whether the lands have grown enough for any artifact.</summary>
    public bool IsAnyArtifactUnlocked() => false;
}
