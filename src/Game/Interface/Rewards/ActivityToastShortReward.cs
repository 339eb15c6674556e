[assembly: ActivityView<ActivityToastShortReward>(ActivityType.activity_toast_short_reward)]

namespace UI;

/// <summary>Shows single rewards as toasts.</summary>
public sealed class ActivityToastShortReward : Activity
{
    // The rewards appear below the toasts with texts, and above the characters.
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
