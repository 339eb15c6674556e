using Sound;

namespace IdleReward;

/// <summary>Gives the idle rewards and shows them. If it is too early, it counts down to them first.</summary>
internal sealed class IdleRewardClaim : Box
{
    // The smallest number of hours that is shown, so that the text never says "1 hours".
    private const double JustOverAnHour = 1.1;

    private readonly MainButton okBtn = new(ButtonLook.Blue, Text(LocalizeConstant.OK)) { Grow = 1 };
    private readonly MainButton showExtraRewardBtn = new(ButtonLook.Gold, Text(LocalizeConstant.IDLE_REWARD_MORE)) { Grow = 1 };

    private readonly TimeRemainUI timeToPay = new(hasClock: true) { Anchor = Anchor.Middle };
    private readonly IdleRewardPanel panel;
    private IReadOnlyList<ResourceItem> extra = [];

    /// <param name="close">Closes the view that this is in.</param>
    /// <param name="showExtra">Shows the additional rewards for an ad.</param>
    public IdleRewardClaim(Action close, Action<IReadOnlyList<ResourceItem>> showExtra)
    {
        okBtn.Clicked = close;
        showExtraRewardBtn.Clicked = () => showExtra(extra);
        panel = Add(new IdleRewardPanel(Text(LocalizeConstant.WELCOME_BACK), okBtn, showExtraRewardBtn));
        panel.Add(timeToPay, 2);
        Pay();
    }

    /// <summary>Whether rewards were given.</summary>
    public bool IsPaid { get; private set; }

    private void Pay()
    {
        var service = PlayerService.IdleRewardService;
        var minutes = service.GetCurrentIdleTime() / 60;
        var result = service.OnClickClaimReward();
        IsPaid = result.Rewards.Count > 0;
        extra = result.RewardExtra;
        showExtraRewardBtn.Active = extra.Count > 0;
        panel.Words = IsPaid
            ? minutes < 61
                ? Text(LocalizeConstant.IDLE_REWARD_DES, (int)minutes)
                : Text(LocalizeConstant.IDLE_REWARD_DES_HOURS, Math.Max(Math.Round(minutes / 60, 1), JustOverAnHour))
            : Text(LocalizeConstant.IDLE_REWARD_NOT_YET);
        panel.ShowRewards(result.Rewards, minutes);
        timeToPay.Active = !IsPaid;
        if (!IsPaid)
        {
            timeToPay.SetData(service.GetTimeToPay(), PayLate, text: Text(LocalizeConstant.TIME_REMAINING));
        }
    }

    private void PayLate()
    {
        Pay();
        if (IsPaid)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
        }
    }
}
