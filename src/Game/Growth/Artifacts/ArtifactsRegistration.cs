using Artifact;
using Effect;
using Notification;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static ArtifactService ArtifactService => Get<ArtifactService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerArtifactCollection> ArtifactCollection { get; } = new("player_artifact");
}

public sealed partial class EffectSources
{
    public EffectSource Artifacts { get; } =
        new(EffectGroup.others, static () => PlayerService.ArtifactService.Artifacts.Effects);
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Artifact { get; } = new(NotificationType.artifact_can_equip, FeatureType.artifact,
        static () => PlayerService.ArtifactService.IsHaveArtifactCanEquip());
}
