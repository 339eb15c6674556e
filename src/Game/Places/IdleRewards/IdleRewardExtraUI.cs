using Ads;

namespace IdleReward;

/// <summary>Shows the additional idle rewards, and gives them after an ad.</summary>
internal sealed class IdleRewardExtraUI : Box
{
    private readonly Action<IReadOnlyList<ResourceItem>> onEarned;

    /// <param name="rewards">The additional rewards.</param>
    /// <param name="close">Closes the view that contains this box.</param>
    /// <param name="onEarned">Closes that view as well, and shows the rewards that were given.</param>
    public IdleRewardExtraUI(
        IReadOnlyList<ResourceItem> rewards, Action close, Action<IReadOnlyList<ResourceItem>> onEarned)
    {
        this.onEarned = onEarned;
        var watchAdBtn = new AdsButtonUI(ButtonStyle.Gold)
        {
            TextKey = LocalizeConstant.WATCH_AND_TAKE,
            Width = 600,
            Height = 112,
            Clicked = () => Singleton.Of<AdsService>().ShowAd(OnWatchAdFinish, AdPlacementType.idle_reward, ""),
        };
        var panel = Add(new IdleRewardPanel(Text(LocalizeConstant.IDLE_REWARD_EXTRA), watchAdBtn)
        {
            Message = Text(LocalizeConstant.IDLE_REWARD_EXTRA_DES),
            CloseAction = close,
        });
        panel.ShowRewards(rewards, minutes: 0);
    }

    private void OnWatchAdFinish(bool isWatched)
    {
        if (!isWatched)
        {
            return;
        }

        var result = PlayerService.IdleRewardService.OnWatchAdSuccessClaimExtraReward();
        if (result.RewardExtra.Count > 0)
        {
            onEarned(result.RewardExtra);
        }
        else
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
        }
    }
}
