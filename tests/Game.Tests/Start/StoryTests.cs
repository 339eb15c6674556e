using Gameplay.Mode;
using UI.Model;

namespace Game.Tests.Start;

public sealed class StoryTests : IDisposable
{
    private readonly TestHost host = new();

    private static bool IsOpen => UIController.Activities.Find(ActivityType.activity_story) is not null;

    private StoryPageUnit[] ShownPictures => [.. host.Nodes().OfType<StoryPageUnit>()];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Story_plays_by_itself_and_ends_in_the_first_battle()
    {
        Open();
        var times = new List<double>();
        for (StoryPageUnit[] before = []; times.Count < 7; before = ShownPictures)
        {
            Assert.True(host.RunUntil(() => ShownPictures.Except(before).Any(), 10));
            times.Add(Math.Round(host.Game.Clock.Time, 1));
        }

        var first = times[0];
        Assert.Equal([0, 3.5, 7, 11.5, 15, 19.5, 23], times.Select(time => Math.Round(time - first, 1)));
        Assert.False(PlayerService.TutorialService.IsPlayStoryGame());

        Assert.True(host.RunUntil(PlayerService.TutorialService.IsPlayStoryGame, 10));
        Assert.Equal(26.5, host.Game.Clock.Time - first, 0.1);
        Assert.True(host.RunUntil(() => !IsOpen, 5));
        Assert.NotNull(ManagerModeBase.Instance);
    }

    [Fact]
    public void Each_click_skips_to_the_next_picture_or_page()
    {
        Open();
        host.RunSeconds(0.2);
        var shown = new List<int>();
        for (var taps = 0; !PlayerService.TutorialService.IsPlayStoryGame(); taps++)
        {
            shown.Add(ShownPictures.Length);
            Click();
        }

        Assert.Equal([1, 2, 3, 3, 1, 2, 2, 1, 2, 2], shown);

        // Another click does not start a second battle.
        Click();
        Assert.True(host.RunUntil(() => !IsOpen, 5));
    }

    [Fact]
    public void Page_that_was_skipped_to_its_end_waits_for_a_click()
    {
        Open();
        Click();
        Click();
        Click();
        host.RunSeconds(30);
        Assert.Equal(3, ShownPictures.Length);
    }

    [Fact]
    public void Story_is_shown_only_once()
    {
        host.Dispose();
        using var folder = new TempFolder();
        using (var device = new Device(folder, knowsStory: false))
        {
            device.Wait(static () => IsOpen);
            PlayerService.TutorialService.SetPlayStoryGame();
        }

        using (var device = new Device(folder, knowsStory: false))
        {
            device.Wait(static () => Device.IsPlaying || IsOpen);
            Assert.False(IsOpen);
        }
    }

    private void Open()
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenActivityAsync(ActivityType.activity_story, playAnimation: false));
    }

    private void Click()
    {
        host.Click(new Vector2(540, 1000));
        host.RunSeconds(0.2);
    }
}
