using Sound;

namespace IdleReward;

/// <summary>Gives the idle rewards and shows them. If it is too early for rewards, counts down to them first.</summary>
internal sealed class IdleRewardClaimUI : Box
{
    // The smallest number of hours that is shown, so that the text never says "1 hours".
    private const double MinShownHours = 1.1;

    private readonly MainButton okBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.OK)) { Grow = 1 };
    private readonly MainButton showExtraRewardBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.IDLE_REWARD_MORE)) { Grow = 1 };

    private readonly TimeRemainUI timeToReward = new(hasClock: true) { Anchor = Anchor.Middle };
    private readonly IdleRewardPanel panel;
    private IReadOnlyList<ResourceItem> extraRewards = [];

    /// <param name="close">Closes the view that contains this box.</param>
    /// <param name="offerExtraRewards">Offers the additional rewards for an ad.</param>
    public IdleRewardClaimUI(Action close, Action<IReadOnlyList<ResourceItem>> offerExtraRewards)
    {
        okBtn.Clicked = close;
        showExtraRewardBtn.Clicked = () => offerExtraRewards(extraRewards);
        panel = Add(new IdleRewardPanel(Text(LocalizeConstant.WELCOME_BACK), okBtn, showExtraRewardBtn));
        panel.Add(timeToReward, 2);
        ClaimRewards();
    }

    /// <summary>Whether rewards were given.</summary>
    public bool HasRewards { get; private set; }

    private void ClaimRewards()
    {
        var service = PlayerService.IdleRewardService;
        var minutes = service.GetCurrentIdleTime() / 60;
        var result = service.OnClickClaimReward();
        HasRewards = result.Rewards.Count > 0;
        extraRewards = result.RewardExtra;
        showExtraRewardBtn.Active = extraRewards.Count > 0;
        panel.Message = HasRewards
            ? minutes < 61
                ? Text(LocalizeConstant.IDLE_REWARD_DES, (int)minutes)
                : Text(LocalizeConstant.IDLE_REWARD_DES_HOURS, Math.Max(Math.Round(minutes / 60, 1), MinShownHours))
            : Text(LocalizeConstant.IDLE_REWARD_NOT_YET);
        panel.ShowRewards(result.Rewards, minutes);
        timeToReward.Active = !HasRewards;
        if (!HasRewards)
        {
            timeToReward.SetData(service.GetTimeToReward(), ClaimWhenDue, text: Text(LocalizeConstant.TIME_REMAINING));
        }
    }

    private void ClaimWhenDue()
    {
        ClaimRewards();
        if (HasRewards)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
        }
    }
}
