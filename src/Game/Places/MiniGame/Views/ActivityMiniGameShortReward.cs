using MiniGame;

[assembly: ActivityView<ActivityMiniGameShortReward>(ActivityType.activity_mini_game_short_reward)]

namespace MiniGame;

/// <summary>Shows the rewards that a click or tool has just found in the mini game, for a moment.</summary>
public sealed class ActivityMiniGameShortReward : Activity
{
    // The rewards appear above the board, so that they don't take quick clicks that are meant for the webs.
    private readonly Box rewardRows = new() { Offset = new Vector2(0, -596) };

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
            var hiddenRow = rewardRows.Children.OfType<MiniGameShortReward>().FirstOrDefault(static row => !row.Active);
            (hiddenRow ?? rewardRows.Add(new MiniGameShortReward())).InitData(rewards);
        }
    }

    /// <summary>Hides all rewards that are still shown, before a modal shows all rewards of the floor.</summary>
    public void Clear()
    {
        foreach (var row in rewardRows.Children)
        {
            row.Active = false;
        }
    }

    protected override Node Build() => rewardRows;
}
