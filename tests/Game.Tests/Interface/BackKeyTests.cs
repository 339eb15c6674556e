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

    private (int Activities, int Modals) Open => (UIController.Activities.Count, UIController.Modals.Count);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Back_key_closes_activities_then_modals_and_then_sheets()
    {
        host.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.A));
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.B));
        host.RunUntilEnded(UIController.Activities.Show((ActivityType)RecordingHost.A));
        Assert.Equal((0, 2), Press());
        Assert.Equal((0, 1), Press());
        Assert.Equal((0, 0), Press());
        Assert.Equal(0, closedSheets);
        Press();
        Assert.Equal(1, closedSheets);
    }

    [Fact]
    public void Back_key_does_not_close_a_modal_that_is_still_opening()
    {
        host.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        _ = UIController.Modals.Push(RecordingHost.A);
        Assert.Equal((0, 1), Press());
        Assert.Equal(0, closedSheets);
    }

    [Fact]
    public void Back_key_closes_rewards_above_an_activity_first()
    {
        host.RunUntilEnded(UIController.Activities.Show((ActivityType)RecordingHost.A));
        host.RunUntilEnded(UIController.ModalPreview.Push(RecordingHost.A));
        Assert.Equal((1, 0), Press());
        Assert.Equal(0, UIController.ModalPreview.Count);
        Assert.Equal((0, 0), Press());
    }

    [Fact]
    public void Back_key_does_nothing_during_a_tutorial_dialog_or_while_loading()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.A));
        UIService.OpenLoadingActivity();
        Assert.Equal((0, 1), Press());
        UIService.CloseLoadingActivity();
        host.RunUntilEnded(UIController.ActivityTutorial.Show((ActivityType)RecordingHost.A));
        Assert.Equal((0, 1), Press());
    }

    [Fact]
    public void Back_key_does_not_close_the_story()
    {
        var story = Views.Find(ActivityType.activity_story);
        Views.Add(new ActivityViewAttribute<RecordingActivity>(ActivityType.activity_story));
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.A));
        host.RunUntilEnded(UIController.Activities.Show(ActivityType.activity_story));
        Assert.Equal((1, 1), Press());
        if (story is not null)
        {
            Views.Add(story);
        }
    }

    [Fact]
    public void Back_key_returns_from_the_world_lands_to_the_campaign()
    {
        host.Game.Scene.Root.Add(new SceneObject()).Add(new WorldLands());
        GameplayMode? entered = null;
        WorldMessenger.Sub<EnterGameMode>(mode => entered = mode.GameplayMode);
        Press();
        Assert.Equal(GameplayMode.campaign, entered);
    }

    private (int Activities, int Modals) Press()
    {
        host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
        host.RunSeconds(0.5);
        return Open;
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
