using UI.Message;

namespace Game.Tests.Interface;

public sealed class RewardTests : IDisposable
{
    private readonly Stage stage = new();
    private int seen;

    public RewardTests()
    {
        stage.Finish(UIController.ActivitiesNotification.Show(ActivityType.activity_toast_short_reward));
        WorldMessenger.Sub<ClosePopUpReward>(() => seen++);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0, true, 0, 0)]
    [InlineData(1, true, 0, 1)]
    [InlineData(2, true, 1, 2)]
    [InlineData(0, false, 1, 0)]
    [InlineData(1, false, 1, 1)]
    public void One_reward_is_shown_for_a_moment_and_several_stay(int count, bool checkCondition, int modals, int cards)
    {
        UIService.ShowRewards(Some(count), checkCondition, useActivity: false);
        stage.Seconds(0.5);
        Assert.Equal(modals, UIController.Modals.Count);
        Assert.Equal(cards, Shown<ModuleUiItemReward>().Count());
    }

    [Theory]
    [InlineData(20, false)]
    [InlineData(21, true)]
    public void More_than_there_is_room_for_can_be_scrolled_and_a_tap_anywhere_closes_them(int count, bool scrolls)
    {
        UIService.ShowRewards(Some(count));
        stage.Seconds(3);
        stage.Drag(new Vector2(540, 1500), new Vector2(540, 1000));
        Assert.Equal(scrolls, Shown<Scroll>().Single().ScrollPosition.Y > 0);
        stage.Seconds(1);
        Assert.Equal(1, UIController.Modals.Count);
        stage.Tap(new Vector2(540, 1300));
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Whoever_waits_hears_once_that_the_player_has_seen_them()
    {
        UIService.ShowRewards(Some(3), useActivity: true);
        stage.Seconds(1);
        Assert.Equal((0, 1, 0), (UIController.Modals.Count, UIController.ModalPreview.Count, seen));
        stage.Tap(new Vector2(540, 1100));
        stage.Seconds(1);
        Assert.Equal((0, 1), (UIController.ModalPreview.Count, seen));
    }

    private static List<ResourceItem> Some(int count) =>
        [.. Enumerable.Range(0, count).Select(static i => new ResourceItem(ResourceType.money, 1, i + 1))];

    private IEnumerable<T> Shown<T>() => stage.Nodes().OfType<T>();
}
