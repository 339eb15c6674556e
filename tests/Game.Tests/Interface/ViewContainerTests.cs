using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class ViewContainerTests : IDisposable
{
    private static readonly Vector2 Middle = new(540, 960);
    private static readonly Vector2 Beside = new(540, 1800);

    private readonly RecordingStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Lifecycle_methods_of_modals_are_called_in_order()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.A, args: "hello"));
        Assert.Equal("1.Initialize(hello) 1.WillPushEnter 1.DidPushEnter", stage.Calls);
        stage.Finish(UIController.Modals.Push(RecordingStage.B));
        Assert.Equal("2.Initialize 1.WillPushExit 2.WillPushEnter 1.DidPushExit 2.DidPushEnter", stage.Calls);
        stage.Finish(UIController.Modals.Pop());
        Assert.Equal("2.WillPopExit 1.WillPopEnter 2.DidPopExit 1.DidPopEnter 2.Destroyed", stage.Calls);
        stage.Finish(UIController.Modals.Pop());
        Assert.Equal("1.WillPopExit 1.DidPopExit 1.Destroyed", stage.Calls);
        Assert.Empty(UIController.Modals.Children);
    }

    [Fact]
    public void Covered_screen_is_inactive_until_the_one_above_closes()
    {
        stage.Finish(UIController.Screens.Push((ScreenType)RecordingStage.A));
        var first = UIController.Screens.Current!;
        stage.Finish(UIController.Screens.Push((ScreenType)RecordingStage.B));
        Assert.False(first.Active);
        stage.Finish(UIController.Screens.Pop());
        Assert.True(first is { Active: true, Alpha: 1 });
        Assert.Equal(
            "1.Initialize 2.Initialize 1.WillPushExit 1.DidPushExit 1.WillPopEnter 1.DidPopEnter 2.Destroyed", stage.Calls);
    }

    [Fact]
    public void Activity_opens_only_once_and_closes_only_after_it_has_appeared()
    {
        var opening = UIController.Activities.Show((ActivityType)RecordingStage.A, args: 1);
        stage.Finish(UIController.Activities.Show((ActivityType)RecordingStage.A, args: 2));
        stage.Finish(UIController.Activities.Hide((ActivityType)RecordingStage.A));
        Assert.True(opening.IsCompleted);
        Assert.Equal("1.Initialize(1) 1.WillEnter 1.DidEnter 1.WillExit 1.DidExit 1.Destroyed", stage.Calls);
        Assert.Equal(0, UIController.Activities.Count);
    }

    [Fact]
    public void Sheets_replace_each_other_and_are_created_once()
    {
        var sheets = stage.Game.Interface.Add(new SheetContainer());
        stage.Finish(sheets.Show((SheetType)RecordingStage.A, args: 1));
        stage.Finish(sheets.Show((SheetType)RecordingStage.B));
        stage.Finish(sheets.Show((SheetType)RecordingStage.A, args: 2));
        stage.Finish(sheets.Hide());
        Assert.Equal(
            "1.Initialize 1.WillEnter(1) 1.DidEnter(1) " +
            "2.Initialize 1.WillExit 2.WillEnter 1.DidExit 2.DidEnter " +
            "2.WillExit 1.WillEnter(2) 2.DidExit 1.DidEnter(2) " +
            "1.WillExit 1.DidExit", stage.Calls);
        Assert.Equal(SheetType.none, sheets.ActiveType);
        Assert.All(sheets.Children, static sheet => Assert.False(sheet.Active));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Transitions_take_real_time_at_any_game_speed(float speed)
    {
        stage.Game.Clock.Scale = speed;
        stage.Frames();
        Assert.InRange(stage.Finish(UIController.Modals.Push(RecordingStage.A)), 0.2, 0.3);
        Assert.True(UIController.Modals.Current!.Children[0] is Node { Alpha: 1, Scale.X: 1 });
        Assert.InRange(stage.Finish(UIController.Modals.Pop()), 0.1, 0.2);
    }

    [Fact]
    public void Views_open_and_close_at_once_without_animation()
    {
        _ = UIController.Modals.Push(RecordingStage.A, playAnimation: false);
        _ = UIController.Modals.Push(RecordingStage.B, playAnimation: false);
        _ = UIController.Activities.Show((ActivityType)RecordingStage.A, playAnimation: false);
        Assert.Equal((2, 1), (UIController.Modals.Count, UIController.Activities.Count));
        UIService.CloseAllModals();
        _ = UIController.Activities.Hide((ActivityType)RecordingStage.A, playAnimation: false);
        Assert.Equal((0, 0), (UIController.Modals.Count, UIController.Activities.Count));
        Assert.False(UIController.Modals.IsInTransition);
    }

    [Fact]
    public void Modals_open_one_after_another()
    {
        _ = UIController.Modals.Push(RecordingStage.A);
        stage.Finish(UIController.Modals.Push(RecordingStage.B));
        Assert.Equal(0, UIController.Modals.Count);

        var second = UIService.OpenModalAsync(RecordingStage.B);
        var third = UIService.OpenModalAsync(RecordingStage.A);
        stage.Finish(third);
        Assert.True(second.IsCompleted);
        Assert.Equal(3, UIController.Modals.Count);
        Assert.Equal(RecordingStage.A, UIController.Modals.CurrentKey);
    }

    [Theory]
    [InlineData(RecordingStage.B, 1)]
    [InlineData(RecordingStage.Queued, 2)]
    public void Click_during_a_transition_opens_only_queued_modals(ModalType type, int expected)
    {
        var button = stage.Game.Interface.Add(new Button { Width = 200, Height = 200, Anchor = Anchor.TopLeft, Order = 1 });
        button.Clicked = () => UIService.OpenModalAsync(type).Forget();
        _ = UIController.Modals.Push(RecordingStage.A);
        stage.Tap(new Vector2(100, 100));
        stage.Seconds(1);
        Assert.Equal(expected, UIController.Modals.Count);
    }

    [Fact]
    public void One_click_can_close_a_modal_and_open_the_next()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        var button = UIController.Modals.Current!.Add(new Button { Size = 200, Anchor = Anchor.Middle });
        button.Clicked = () =>
        {
            UIService.CloseModal(button);
            UIService.OpenModalAsync(RecordingStage.B).Forget();
        };
        stage.Tap(Middle);
        stage.Seconds(1);
        Assert.Equal((1, RecordingStage.B), (UIController.Modals.Count, UIController.Modals.CurrentKey));
    }

    [Fact]
    public void Modal_closes_itself_and_not_the_one_above_it()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        var modal = UIController.Modals.Current!;
        _ = UIController.Modals.Push(RecordingStage.B);
        stage.Finish(UIService.CloseModalAsync(modal));
        Assert.Equal((1, RecordingStage.B), (UIController.Modals.Count, UIController.Modals.CurrentKey));
    }

    [Fact]
    public void Queued_modal_ignores_clicks_beside_it_right_after_opening()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.Queued));
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal(RecordingStage.Queued, UIController.Modals.CurrentKey);
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Click_beside_a_modal_closes_only_that_modal_and_reaches_nothing_below()
    {
        var clicks = 0;
        stage.Game.Interface.Add(new Button { Anchor = Anchor.Fill, Clicked = () => clicks++ }, 0);
        stage.Finish(UIController.Modals.Push(RecordingStage.A, closeWhenClickOnBackdrop: false));
        _ = UIController.Modals.Push(RecordingStage.B);
        stage.Tap(Beside);
        Assert.True(UIController.Modals.IsInTransition);
        stage.Seconds(1);
        stage.Tap(Middle);
        stage.Seconds(1);
        Assert.Equal(2, UIController.Modals.Count);
        stage.Tap(Beside);
        stage.Seconds(1);
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal((1, RecordingStage.A), (UIController.Modals.Count, UIController.Modals.CurrentKey));
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void View_that_cannot_be_created_leaves_its_container_unchanged()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        Assert.Throws<ViewException>(() => stage.Finish(UIController.Modals.Push(RecordingStage.Failing)));
        Assert.Throws<ViewException>(() => stage.Finish(UIController.Activities.Show((ActivityType)RecordingStage.Failing)));
        Assert.True(UIController.Modals is { IsInTransition: false, Interactable: true, Count: 1, Children.Count: 1 });
        Assert.True(UIController.Activities is { Interactable: true, Count: 0 });
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Closed_modal_can_open_the_next_one_even_if_it_then_throws()
    {
        stage.Finish(UIController.Modals.Push(RecordingStage.A));
        UIController.Modals.Current!.Name = "first";
        RecordingModal.Closed = static () =>
        {
            RecordingModal.Closed = null;
            UIController.Modals.Push(RecordingStage.B).Forget();
            throw new InvalidOperationException("Thrown after the next modal was opened.");
        };
        _ = UIController.Modals.Pop();
        stage.Seconds(1);
        Assert.True(UIController.Modals is { IsInTransition: false, Interactable: true, Count: 1, CurrentKey: RecordingStage.B });
    }
}
