namespace IdleReward;

/// <summary>Pays for the rest as soon as it is there, and says so.</summary>
internal sealed class IdleRewardClaim : Box
{
    private readonly MainButton okBtn = new(ButtonLook.Blue, LocalizeService.GetLocalizedString(LocalizeConstant.OK)) { Grow = 1 };
    private readonly AdsButtonUI showExtraRewardBtn = new(
        ButtonLook.Gold, LocalizeService.GetLocalizedString(LocalizeConstant.IDLE_REWARD_MORE))
    {
        Height = 112,
        Grow = 1,
    };

    private readonly IdleRewardPanel panel;

    /// <param name="close">Closes the view that this is in.</param>
    /// <param name="showExtra">Shows what there is for an ad.</param>
    public IdleRewardClaim(Action close, Action<IReadOnlyList<ResourceItem>> showExtra)
    {
        var service = PlayerService.IdleRewardService;
        var minutes = service.GetCurrentIdleTime() / 60;
        var result = service.OnClickClaimReward();
        IsPaid = result.Rewards.Count > 0;
        okBtn.Clicked = close;
        showExtraRewardBtn.Clicked = () => showExtra(result.RewardExtra);
        showExtraRewardBtn.Active = result.RewardExtra.Count > 0;
        panel = Add(new IdleRewardPanel(LocalizeService.GetLocalizedString(LocalizeConstant.WELCOME_BACK), okBtn, showExtraRewardBtn)
        {
            Words = IsPaid
                ? LocalizeService.GetLocalizedString(LocalizeConstant.IDLE_REWARD_DES, (int)minutes)
                : LocalizeService.GetLocalizedString(LocalizeConstant.IDLE_REWARD_NOT_YET),
        });
        panel.ShowRewards(result.Rewards, minutes);
    }

    /// <summary>Whether there was anything to pay.</summary>
    public bool IsPaid { get; }
}
