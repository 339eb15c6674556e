using IdleReward;

[assembly: ActivityView<ActivityIdleRewardExtraRewards>(ActivityType.activity_idle_rewards_extra)]

namespace IdleReward;

/// <summary>Offers a returning player additional idle rewards for an ad.</summary>
public sealed class ActivityIdleRewardExtraRewards : Activity
{
    private IdleRewardExtraUI? container;

    public override IReadOnlyList<Sample> Samples =>
        [new("some", PlayerService.IdleRewardService.GetIdleReward(10305, 6 * 3600))];

    public override void Initialize(object[] args)
    {
        container!.Scale = new Vector2(0.5f);
        container.Animate().ScaleTo(1, 0.25f, Ease.Back);
    }

    protected override Node Build() => new Box
    {
        Children =
        [
            new Backdrop(),
            container = new IdleRewardExtraUI(Args is [IReadOnlyList<ResourceItem> rewards] ? rewards : [], Close, OnEarned)
            {
                Anchor = Anchor.Middle,
            },
        ],
    };

    private static void Close() =>
        UIService.CloseActivityAsync(ActivityType.activity_idle_rewards_extra, playAnimation: false).Forget();

    private static void OnEarned(IReadOnlyList<ResourceItem> rewards)
    {
        UIService.CloseActivityAsync(ActivityType.activity_idle_rewards, playAnimation: false).Forget();
        Close();
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: true);
    }
}
