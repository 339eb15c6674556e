using UI.Message;

namespace Game.Tests.Interface;

public sealed class RewardTests : IDisposable
{
    private readonly TestHost host = new();
    private int closeMessageCount;

    public RewardTests()
    {
        host.RunUntilEnded(UIController.ActivitiesNotification.Show(ActivityType.activity_toast_short_reward));
        WorldMessenger.Sub<ClosePopUpReward>(() => closeMessageCount++);
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, true, 0, 0)]
    [InlineData(1, true, 0, 1)]
    [InlineData(2, true, 1, 2)]
    [InlineData(0, false, 1, 0)]
    [InlineData(1, false, 1, 1)]
    public void Single_reward_is_shown_as_a_toast_and_several_in_a_modal(int count, bool checkCondition, int modalCount, int cardCount)
    {
        UIService.ShowRewards(MakeRewards(count), checkCondition, useActivity: false);
        host.RunSeconds(0.5);
        Assert.Equal(modalCount, UIController.Modals.Count);
        Assert.Equal(cardCount, ShownNodes<ModuleUiItemReward>().Count());
    }

    [Theory]
    [InlineData(20, false)]
    [InlineData(21, true)]
    public void Rewards_scroll_if_there_are_too_many_and_close_with_a_click_anywhere(int count, bool canScroll)
    {
        UIService.ShowRewards(MakeRewards(count));
        host.RunSeconds(3);
        host.Drag(new Vector2(540, 1500), new Vector2(540, 1000));
        Assert.Equal(canScroll, ShownNodes<ScrollView>().Single().ScrollPosition.Y > 0);
        host.RunSeconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        host.Click(new Vector2(540, 1300));
        host.RunSeconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(21)]
    public void Rewards_stay_open_if_the_button_was_pressed_just_after_they_had_appeared(int count)
    {
        UIService.ShowRewards(MakeRewards(count));
        host.RunSeconds(0.4);
        host.Game.Input.Down(new Vector2(540, 1300));
        host.RunSeconds(1);
        host.Game.Input.Up(new Vector2(540, 1300));
        host.RunSeconds(1);
        Assert.Equal(1, UIController.Modals.Count);
    }

    [Fact]
    public void Currency_is_shown_before_the_content_of_a_large_chest()
    {
        var gear = Enumerable.Range(1, 25).Select(static id => new ResourceItem(ResourceType.gear_weapon, id, 1));
        UIService.ShowRewards([.. gear, new ResourceItem(ResourceType.money, (int)MoneyType.dungeon_gem_key, 7)]);
        host.RunSeconds(1);
        Assert.Equal("x7", ShownNodes<ModuleUiItemReward>().First().Amount.Text);
    }

    [Fact]
    public void Closing_the_rewards_publishes_ClosePopUpReward_once()
    {
        UIService.ShowRewards(MakeRewards(3), useActivity: true);
        host.RunSeconds(1);
        Assert.Equal((0, 1, 0), (UIController.Modals.Count, UIController.ModalPreview.Count, closeMessageCount));
        host.Click(new Vector2(540, 1100));
        host.RunSeconds(1);
        Assert.Equal((0, 1), (UIController.ModalPreview.Count, closeMessageCount));
    }

    private static List<ResourceItem> MakeRewards(int count) =>
        [.. Enumerable.Range(0, count).Select(static i => new ResourceItem(ResourceType.money, 1, i + 1))];

    private IEnumerable<T> ShownNodes<T>() => host.Nodes().OfType<T>();
}
