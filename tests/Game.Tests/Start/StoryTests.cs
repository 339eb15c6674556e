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
        OpenStory();
        var pictureTimes = new List<double>();
        for (StoryPageUnit[] picturesBefore = []; pictureTimes.Count < 7; picturesBefore = ShownPictures)
        {
            Assert.True(host.RunUntil(() => ShownPictures.Except(picturesBefore).Any(), 10));
            pictureTimes.Add(Math.Round(host.Game.Clock.Time, 1));
        }

        var firstTime = pictureTimes[0];
        Assert.Equal([0, 3.5, 7, 11.5, 15, 19.5, 23], pictureTimes.Select(time => Math.Round(time - firstTime, 1)));
        Assert.False(PlayerService.TutorialService.IsPlayStoryGame());

        Assert.True(host.RunUntil(PlayerService.TutorialService.IsPlayStoryGame, 10));
        Assert.Equal(26.5, host.Game.Clock.Time - firstTime, 0.1);
        Assert.True(host.RunUntil(() => !IsOpen, 5));
        Assert.NotNull(ManagerModeBase.Instance);
    }

    [Fact]
    public void Each_click_skips_to_the_next_picture_or_page()
    {
        OpenStory();
        host.RunSeconds(0.2);
        var pictureCounts = new List<int>();
        for (var clicks = 0; !PlayerService.TutorialService.IsPlayStoryGame(); clicks++)
        {
            pictureCounts.Add(ShownPictures.Length);
            Click();
        }

        Assert.Equal([1, 2, 3, 3, 1, 2, 2, 1, 2, 2], pictureCounts);

        // Another click does not start a second battle.
        Click();
        Assert.True(host.RunUntil(() => !IsOpen, 5));
    }

    [Fact]
    public void Page_that_was_skipped_to_its_end_waits_for_a_click()
    {
        OpenStory();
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

    private void OpenStory()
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
