using Direction.Message;
using Gameplay;
using Gameplay.Message;
using Gameplay.Mode;
using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class BackKeyTests : IDisposable
{
    private readonly RecordingStage stage = new();
    private int closedSheets;

    public BackKeyTests() => WorldMessenger.Sub<CloseMainMenu>(() => closedSheets++);

    private (int Activities, int Modals) Open => (UIController.Activities.Count, UIController.Modals.Count);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Back_key_closes_activities_then_modals_and_then_sheets()
    {
        stage.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        stage.Finish(UIController.Modals.Push(RecordingStage.B));
        stage.Finish(UIController.Activities.Show((ActivityType)RecordingStage.A));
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
        stage.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        _ = UIController.Modals.Push(RecordingStage.A);
        Assert.Equal((0, 1), Press());
        Assert.Equal(0, closedSheets);
    }

    [Fact]
    public void Back_key_closes_rewards_above_an_activity_first()
    {
        stage.Finish(UIController.Activities.Show((ActivityType)RecordingStage.A));
        stage.Finish(UIController.ModalPreview.Push(RecordingStage.A));
        Assert.Equal((1, 0), Press());
        Assert.Equal(0, UIController.ModalPreview.Count);
        Assert.Equal((0, 0), Press());
    }

    [Fact]
    public void Back_key_does_nothing_during_a_tutorial_dialog_or_while_loading()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        UIService.OpenLoadingActivity();
        Assert.Equal((0, 1), Press());
        UIService.CloseLoadingActivity();
        stage.Finish(UIController.ActivityTutorial.Show((ActivityType)RecordingStage.A));
        Assert.Equal((0, 1), Press());
    }

    [Fact]
    public void Back_key_does_not_close_the_story()
    {
        var story = Views.Find(ActivityType.activity_story);
        Views.Add(new ActivityViewAttribute<RecordingActivity>(ActivityType.activity_story));
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        stage.Finish(UIController.Activities.Show(ActivityType.activity_story));
        Assert.Equal((1, 1), Press());
        if (story is not null)
        {
            Views.Add(story);
        }
    }

    [Fact]
    public void Back_key_returns_from_the_world_lands_to_the_campaign()
    {
        stage.Game.Scene.Root.Add(new SceneObject()).Add(new WorldLands());
        GameplayMode? entered = null;
        WorldMessenger.Sub<EnterGameMode>(mode => entered = mode.GameplayMode);
        Press();
        Assert.Equal(GameplayMode.campaign, entered);
    }

    private (int Activities, int Modals) Press()
    {
        stage.Finish(UIService.OnAndroidBackButtonTrigger());
        stage.Seconds(0.5);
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
