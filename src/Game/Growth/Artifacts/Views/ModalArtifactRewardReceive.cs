using Sound;
using Treasures;

[assembly: ModalView<Artifact.ModalArtifactRewardReceive>(ModalType.modal_artifact_reward_receive, IsQueued = true)]

namespace Artifact;

/// <summary>The modal that presents an artifact after it was bought.</summary>
public sealed class ModalArtifactRewardReceive()
    : ModalTreasureFound(
        PlayerService.ArtifactService.Artifacts, Text(LocalizeConstant.ARTIFACT_NEW), Hues.Artifacts, AudioClipName.congratulation)
{
    public override IReadOnlyList<Sample> Samples => [new("fire", 102), new("fan", 120)];
}
