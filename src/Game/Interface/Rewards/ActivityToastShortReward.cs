[assembly: ActivityView<ActivityToastShortReward>(ActivityType.activity_toast_short_reward)]

namespace UI;

/// <summary>Shows single rewards for a moment, above whatever the player does.</summary>
public sealed class ActivityToastShortReward : Activity
{
    // Between the short notes at the top and the fighters.
    private readonly PoolShortItemReward pool = new() { Offset = new Vector2(0, -280) };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("gems")
        {
            Prepare = static () =>
            {
                UIController.ActivitiesNotification
                    .Show(ActivityType.activity_toast_short_reward, playAnimation: false).Forget();
                UIService.ShowReward(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 150));
            },
        },
    ];

    /// <summary>Whether a reward is still visible.</summary>
    public static bool IsShowing => UIController.ActivitiesNotification.Find<ActivityToastShortReward>()?.pool.IsShowing == true;

    public void ShowReward(ResourceItem resourceItem) => pool.Show(resourceItem);

    protected override Node Build() => pool;
}
