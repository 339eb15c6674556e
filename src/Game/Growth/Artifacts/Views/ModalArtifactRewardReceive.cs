using Sound;

[assembly: ModalView<Artifact.ModalArtifactRewardReceive>(ModalType.modal_artifact_reward_receive, Waits = true)]

namespace Artifact;

/// <summary>Presents an artifact that was just bought.</summary>
public sealed class ModalArtifactRewardReceive : Modal
{

    public override IReadOnlyList<Sample> Samples => [new("fire", 102), new("fan", 120)];

    protected override Transition Coming => Transition.FadeIn;

    public override void DidPushEnter() => Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));

    protected override Node Build()
    {
        var artifacts = PlayerService.ArtifactService.Artifacts;
        var artifact = artifacts.Find(Args is [int id] ? id : 0) ?? artifacts.Table[0];
        return new ResultPanel(Text(LocalizeConstant.ARTIFACT_NEW))
        {
            Children =
            [
                new Column
                {
                    Width = 860,
                    Anchor = Anchor.Top,
                    Margin = (0, 560, 0, 0),
                    Gap = 44,
                    Children =
                    [
                        new GlowingIcon(artifacts.Picture(artifact), Palette.Shine, 320),
                        new Label(artifacts.GetName(artifact.Id), TextStyle.Title with { Size = 60 }) { Align = TextAlign.Center },
                        new Label(artifacts.Kinds!.GetDescription(artifact.Kind), TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
                    ],
                },
            ],
        };
    }
}
