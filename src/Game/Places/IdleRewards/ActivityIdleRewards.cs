using IdleReward;

[assembly: ActivityView<ActivityIdleRewards>(ActivityType.activity_idle_rewards)]

namespace IdleReward;

/// <summary>Shows a returning player the idle rewards. Closes at once if there are none.</summary>
public sealed class ActivityIdleRewards : Activity
{
    private IdleRewardClaimUI? container;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("a night") { Prepare = static () => AdvanceClock(8.05) },
        new("a break") { Prepare = static () => AdvanceClock(0.2) },
    ];

    public override void Initialize(object[] args)
    {
        container!.Scale = new Vector2(0.5f);
        container.Animate().ScaleTo(1, 0.25f, Ease.Back);
    }

    public override void DidEnter()
    {
        if (!container!.HasRewards)
        {
            Close();
        }
    }

    protected override Node Build() => new Box
    {
        Children =
        [
            new Backdrop(),
            container = new IdleRewardClaimUI(Close, static rewards => UIService.OpenActivityAsync(
                ActivityType.activity_idle_rewards_extra, playAnimation: false, args: [rewards]).Forget())
            {
                Anchor = Anchor.Middle,
            },
        ],
    };

    /// <summary>Prepares a sample: moves the clock ahead, so that there are idle rewards to show.</summary>
    internal static void AdvanceClock(double hours)
    {
        _ = PlayerService.IdleRewardService;
        TimeService.CheatTime = hours * 3600;
    }

    private static void Close() =>
        UIService.CloseActivityAsync(ActivityType.activity_idle_rewards, playAnimation: false).Forget();
}
