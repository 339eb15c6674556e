using Artifact;

namespace PlayerData;

public static partial class PlayerService
{
    public static ArtifactService ArtifactService => Get<ArtifactService>();
}
