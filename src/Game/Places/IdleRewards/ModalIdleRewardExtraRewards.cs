using IdleReward;
using Sound;

[assembly: ModalView<ModalIdleRewardExtraRewards>(ModalType.modal_idle_rewards_extra)]

namespace IdleReward;

/// <summary>Offers additional idle rewards for an ad.</summary>
public sealed class ModalIdleRewardExtraRewards : Modal
{
    public override IReadOnlyList<Sample> Samples =>
        [new("some", PlayerService.IdleRewardService.GetIdleReward(10101, 2 * 3600))];

    public override void Initialize(object[] args) =>
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));

    protected override Node Build() => new IdleRewardExtraUI(
        Args is [IReadOnlyList<ResourceItem> rewards] ? rewards : [], () => UIService.CloseModal(this), OnEarned);

    private static void OnEarned(IReadOnlyList<ResourceItem> rewards)
    {
        UIService.CloseAllModals();
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
    }
}
