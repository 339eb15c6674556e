using IdleReward;
using Sound;

[assembly: ModalView<ModalIdleRewards>(ModalType.modal_idle_rewards)]

namespace IdleReward;

/// <summary>Gives the idle rewards when the player asks for them.</summary>
public sealed class ModalIdleRewards : Modal
{
    private IdleRewardClaimUI? claimUI;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("an hour") { Prepare = static () => ActivityIdleRewards.AdvanceClock(1) },
        new("too early"),
    ];

    public override void Initialize(object[] args)
    {
        if (claimUI!.HasRewards)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
        }
    }

    protected override Node Build() => claimUI = new IdleRewardClaimUI(
        () => UIService.CloseModal(this),
        static rewards => UIService.OpenModalAsync(ModalType.modal_idle_rewards_extra, args: [rewards]).Forget());
}
