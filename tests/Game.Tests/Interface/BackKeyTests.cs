using Direction.Message;
using Gameplay;
using Gameplay.Message;
using Gameplay.Mode;
using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class BackKeyTests : IDisposable
{
    private readonly LoudStage stage = new();
    private int closed;

    public BackKeyTests() => WorldMessenger.Sub<CloseMainMenu>(() => closed++);

    private (int Activities, int Modals) Open => (UIController.Activities.Count, UIController.Modals.Count);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void It_closes_the_activity_then_the_modals_and_then_the_sheets()
    {
        stage.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        stage.Finish(UIController.Modals.Push(LoudStage.B));
        stage.Finish(UIController.Activities.Show((ActivityType)LoudStage.A));
        Assert.Equal((0, 2), Press());
        Assert.Equal((0, 1), Press());
        Assert.Equal((0, 0), Press());
        Assert.Equal(0, closed);
        Press();
        Assert.Equal(1, closed);
    }

    [Fact]
    public void A_modal_that_is_just_coming_is_left_alone()
    {
        stage.Game.Scene.Root.Add(new SceneObject()).Add(new Campaign());
        _ = UIController.Modals.Push(LoudStage.A);
        Assert.Equal((0, 1), Press());
        Assert.Equal(0, closed);
    }

    [Fact]
    public void Rewards_above_an_activity_go_first()
    {
        stage.Finish(UIController.Activities.Show((ActivityType)LoudStage.A));
        stage.Finish(UIController.ModalPreview.Push(LoudStage.A));
        Assert.Equal((1, 0), Press());
        Assert.Equal(0, UIController.ModalPreview.Count);
        Assert.Equal((0, 0), Press());
    }

    [Fact]
    public void A_tutorial_or_a_wait_for_the_outside_holds_it()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        UIService.OpenLoadingActivity();
        Assert.Equal((0, 1), Press());
        UIService.CloseLoadingActivity();
        stage.Finish(UIController.ActivityTutorial.Show((ActivityType)LoudStage.A));
        Assert.Equal((0, 1), Press());
    }

    [Fact]
    public void A_story_must_be_read_to_its_end()
    {
        var story = Views.Find(ActivityType.activity_story);
        Views.Add(new ActivityViewAttribute<LoudActivity>(ActivityType.activity_story));
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        stage.Finish(UIController.Activities.Show(ActivityType.activity_story));
        Assert.Equal((1, 1), Press());
        if (story is not null)
        {
            Views.Add(story);
        }
    }

    [Fact]
    public void From_the_lands_it_leads_home()
    {
        stage.Game.Scene.Root.Add(new SceneObject()).Add(new Lands());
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

    private sealed class Lands : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.world_land;
    }
}
