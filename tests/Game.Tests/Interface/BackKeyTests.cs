using Direction.Message;
using Gameplay;
using Gameplay.Message;
using Gameplay.Mode;
using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class BackKeyTests : IDisposable
{
    private readonly RecordingHost host = new();
    private int closedSheets;

    public BackKeyTests() => WorldMessenger.Sub<CloseMainMenu>(() => closedSheets++);

    private (int Activities, int Modals) OpenViewCounts => (UIController.Activities.Count, UIController.Modals.Count);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Back_key_closes_activities_then_modals_and_then_sheets()
    {
        host.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewB));
        host.RunUntilEnded(UIController.Activities.Show((ActivityType)RecordingHost.ViewA));
        Assert.Equal((0, 2), PressBackKey());
        Assert.Equal((0, 1), PressBackKey());
        Assert.Equal((0, 0), PressBackKey());
        Assert.Equal(0, closedSheets);
        PressBackKey();
        Assert.Equal(1, closedSheets);
    }

    [Fact]
    public void Back_key_does_not_close_a_modal_that_is_still_opening()
    {
        host.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        _ = UIController.Modals.Push(RecordingHost.ViewA);
        Assert.Equal((0, 1), PressBackKey());
        Assert.Equal(0, closedSheets);
    }

    [Fact]
    public void Back_key_closes_rewards_above_an_activity_first()
    {
        host.RunUntilEnded(UIController.Activities.Show((ActivityType)RecordingHost.ViewA));
        host.RunUntilEnded(UIController.ModalPreview.Push(RecordingHost.ViewA));
        Assert.Equal((1, 0), PressBackKey());
        Assert.Equal(0, UIController.ModalPreview.Count);
        Assert.Equal((0, 0), PressBackKey());
    }

    [Fact]
    public void Back_key_does_nothing_during_a_tutorial_dialog_or_while_loading()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        UIService.OpenLoadingActivity();
        Assert.Equal((0, 1), PressBackKey());
        UIService.CloseLoadingActivity();
        host.RunUntilEnded(UIController.ActivityTutorial.Show((ActivityType)RecordingHost.ViewA));
        Assert.Equal((0, 1), PressBackKey());
    }

    [Fact]
    public void Back_key_does_not_close_the_story()
    {
        var story = Views.Find(ActivityType.activity_story);
        Views.Add(new ActivityViewAttribute<RecordingActivity>(ActivityType.activity_story));
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        host.RunUntilEnded(UIController.Activities.Show(ActivityType.activity_story));
        Assert.Equal((1, 1), PressBackKey());
        if (story is not null)
        {
            Views.Add(story);
        }
    }

    [Fact]
    public void Back_key_returns_from_the_world_lands_to_the_campaign()
    {
        host.Game.Scene.Root.Add(new SceneObject()).Add(new WorldLands());
        GameplayMode? enteredMode = null;
        WorldMessenger.Sub<EnterGameMode>(mode => enteredMode = mode.GameplayMode);
        PressBackKey();
        Assert.Equal(GameplayMode.campaign, enteredMode);
    }

    private (int Activities, int Modals) PressBackKey()
    {
        host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
        host.RunSeconds(0.5);
        return OpenViewCounts;
    }

    private sealed class Campaign : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.campaign;
    }

    private sealed class WorldLands : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.world_land;
    }
}
