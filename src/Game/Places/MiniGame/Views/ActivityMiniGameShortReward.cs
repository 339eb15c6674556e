using MiniGame;

[assembly: ActivityView<ActivityMiniGameShortReward>(ActivityType.activity_mini_game_short_reward)]

namespace MiniGame;

/// <summary>Shows the rewards under a cloud of the tower for a moment, all at once.</summary>
public sealed class ActivityMiniGameShortReward : Activity
{
    // Above the board: quick taps on the clouds would hit the rewards otherwise.
    private readonly Box pool = new() { Offset = new Vector2(0, -596) };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("find")
        {
            Prepare = static () =>
            {
                UIController.ActivitiesNotification
                    .Show(ActivityType.activity_mini_game_short_reward, playAnimation: false).Forget();
                UIService.ShowMiniGameRewards(
                [
                    new ResourceItem(ResourceType.money, (int)MoneyType.gem, 20),
                    new ResourceItem(ResourceType.money, (int)MoneyType.exp_shard, 12),
                    new ResourceItem(ResourceType.money, (int)MoneyType.ore, 40),
                ]);
            },
        },
    ];

    public void ShowRewards(IReadOnlyList<ResourceItem> rewards)
    {
        if (rewards.Count > 0)
        {
            var free = pool.Children.OfType<MiniGameShortReward>().FirstOrDefault(static one => !one.Active);
            (free ?? pool.Add(new MiniGameShortReward())).InitData(rewards);
        }
    }

    /// <summary>Hides all rewards that are still shown, before a window shows all of the floor together.</summary>
    public void Clear()
    {
        foreach (var one in pool.Children)
        {
            one.Active = false;
        }
    }

    protected override Node Build() => pool;
}
