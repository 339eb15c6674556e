using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class ViewContainerTests : IDisposable
{
    private static readonly Vector2 ModalCenter = new(540, 960);
    private static readonly Vector2 PointBesideModal = new(540, 1800);

    private readonly RecordingHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Lifecycle_methods_of_modals_are_called_in_order()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA, args: "hello"));
        Assert.Equal("1.Initialize(hello) 1.WillPushEnter 1.DidPushEnter", host.Calls);
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewB));
        Assert.Equal("2.Initialize 1.WillPushExit 2.WillPushEnter 1.DidPushExit 2.DidPushEnter", host.Calls);
        host.RunUntilEnded(UIController.Modals.Pop());
        Assert.Equal("2.WillPopExit 1.WillPopEnter 2.DidPopExit 1.DidPopEnter 2.Destroyed", host.Calls);
        host.RunUntilEnded(UIController.Modals.Pop());
        Assert.Equal("1.WillPopExit 1.DidPopExit 1.Destroyed", host.Calls);
        Assert.Empty(UIController.Modals.Children);
    }

    [Fact]
    public void Covered_screen_is_inactive_until_the_one_above_closes()
    {
        host.RunUntilEnded(UIController.Screens.Push((ScreenType)RecordingHost.ViewA));
        var firstScreen = UIController.Screens.Current!;
        host.RunUntilEnded(UIController.Screens.Push((ScreenType)RecordingHost.ViewB));
        Assert.False(firstScreen.Active);
        host.RunUntilEnded(UIController.Screens.Pop());
        Assert.True(firstScreen is { Active: true, Alpha: 1 });
        Assert.Equal(
            "1.Initialize 2.Initialize 1.WillPushExit 1.DidPushExit 1.WillPopEnter 1.DidPopEnter 2.Destroyed", host.Calls);
    }

    [Fact]
    public void Activity_opens_only_once_and_closes_only_after_it_has_appeared()
    {
        var opening = UIController.Activities.Show((ActivityType)RecordingHost.ViewA, args: 1);
        host.RunUntilEnded(UIController.Activities.Show((ActivityType)RecordingHost.ViewA, args: 2));
        host.RunUntilEnded(UIController.Activities.Hide((ActivityType)RecordingHost.ViewA));
        Assert.True(opening.IsCompleted);
        Assert.Equal("1.Initialize(1) 1.WillEnter 1.DidEnter 1.WillExit 1.DidExit 1.Destroyed", host.Calls);
        Assert.Equal(0, UIController.Activities.Count);
    }

    [Fact]
    public void Sheets_replace_each_other_and_are_created_once()
    {
        var sheets = host.Game.Interface.Add(new SheetContainer());
        host.RunUntilEnded(sheets.Show((SheetType)RecordingHost.ViewA, args: 1));
        host.RunUntilEnded(sheets.Show((SheetType)RecordingHost.ViewB));
        host.RunUntilEnded(sheets.Show((SheetType)RecordingHost.ViewA, args: 2));
        host.RunUntilEnded(sheets.Hide());
        Assert.Equal(
            "1.Initialize 1.WillEnter(1) 1.DidEnter(1) " +
            "2.Initialize 1.WillExit 2.WillEnter 1.DidExit 2.DidEnter " +
            "2.WillExit 1.WillEnter(2) 2.DidExit 1.DidEnter(2) " +
            "1.WillExit 1.DidExit", host.Calls);
        Assert.Equal(SheetType.none, sheets.ActiveType);
        Assert.All(sheets.Children, static sheet => Assert.False(sheet.Active));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Transitions_take_real_time_at_any_game_speed(float speed)
    {
        host.Game.Clock.Scale = speed;
        host.RunFrames();
        Assert.InRange(host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA)), 0.2, 0.3);
        Assert.True(UIController.Modals.Current!.Children[0] is Node { Alpha: 1, Scale.X: 1 });
        Assert.InRange(host.RunUntilEnded(UIController.Modals.Pop()), 0.1, 0.2);
    }

    [Fact]
    public void Views_open_and_close_at_once_without_animation()
    {
        _ = UIController.Modals.Push(RecordingHost.ViewA, playAnimation: false);
        _ = UIController.Modals.Push(RecordingHost.ViewB, playAnimation: false);
        _ = UIController.Activities.Show((ActivityType)RecordingHost.ViewA, playAnimation: false);
        Assert.Equal((2, 1), (UIController.Modals.Count, UIController.Activities.Count));
        UIService.CloseAllModals();
        _ = UIController.Activities.Hide((ActivityType)RecordingHost.ViewA, playAnimation: false);
        Assert.Equal((0, 0), (UIController.Modals.Count, UIController.Activities.Count));
        Assert.False(UIController.Modals.IsInTransition);
    }

    [Fact]
    public void Modals_open_one_after_another()
    {
        _ = UIController.Modals.Push(RecordingHost.ViewA);
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewB));
        Assert.Equal(0, UIController.Modals.Count);

        var second = UIService.OpenModalAsync(RecordingHost.ViewB);
        var third = UIService.OpenModalAsync(RecordingHost.ViewA);
        host.RunUntilEnded(third);
        Assert.True(second.IsCompleted);
        Assert.Equal(3, UIController.Modals.Count);
        Assert.Equal(RecordingHost.ViewA, UIController.Modals.CurrentKey);
    }

    [Theory]
    [InlineData(RecordingHost.ViewB, 1)]
    [InlineData(RecordingHost.QueuedView, 2)]
    public void Click_during_a_transition_opens_only_queued_modals(ModalType type, int expected)
    {
        var button = host.Game.Interface.Add(new Button { Width = 200, Height = 200, Anchor = Anchor.TopLeft, Order = 1 });
        button.Clicked = () => UIService.OpenModalAsync(type).Forget();
        _ = UIController.Modals.Push(RecordingHost.ViewA);
        host.Click(new Vector2(100, 100));
        host.RunSeconds(1);
        Assert.Equal(expected, UIController.Modals.Count);
    }

    [Fact]
    public void One_click_can_close_a_modal_and_open_the_next()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        var button = UIController.Modals.Current!.Add(new Button { Size = 200, Anchor = Anchor.Middle });
        button.Clicked = () =>
        {
            UIService.CloseModal(button);
            UIService.OpenModalAsync(RecordingHost.ViewB).Forget();
        };
        host.Click(ModalCenter);
        host.RunSeconds(1);
        Assert.Equal((1, RecordingHost.ViewB), (UIController.Modals.Count, UIController.Modals.CurrentKey));
    }

    [Fact]
    public void Modal_closes_itself_and_not_the_one_above_it()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        var modal = UIController.Modals.Current!;
        _ = UIController.Modals.Push(RecordingHost.ViewB);
        host.RunUntilEnded(UIService.CloseModalAsync(modal));
        Assert.Equal((1, RecordingHost.ViewB), (UIController.Modals.Count, UIController.Modals.CurrentKey));
    }

    [Theory]
    [InlineData(RecordingHost.QueuedView)]
    [InlineData(ModalType.modal_community)]
    [InlineData(ModalType.modal_battle_pass)]
    [InlineData(ModalType.modal_coupon)]
    public void Queued_modal_ignores_clicks_beside_it_right_after_opening(ModalType type)
    {
        host.RunUntilEnded(UIController.Modals.Push(type));
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        Assert.Equal(type, UIController.Modals.CurrentKey);
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Theory]
    [InlineData(ActivityType.activity_event_login)]
    [InlineData(ActivityType.activity_seven_day_login)]
    [InlineData(ActivityType.activity_first_purchase)]
    [InlineData(ActivityType.activity_tutorial_dialog)]
    public void Activity_that_opens_without_a_click_ignores_clicks_beside_it_right_after_opening(ActivityType type)
    {
        host.StartAsNewPlayer("en");
        var activities = type == ActivityType.activity_tutorial_dialog ? UIController.ActivityTutorial : UIController.Activities;
        host.RunUntilEnded(activities.Show(type));
        host.RunSeconds(0.1);
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        Assert.Equal(type, activities.CurrentKey);
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        Assert.Equal(0, activities.Count);
    }

    [Fact]
    public void Click_beside_a_modal_closes_only_that_modal_and_reaches_nothing_below()
    {
        var clicks = 0;
        host.Game.Interface.Add(new Button { Anchor = Anchor.Fill, Clicked = () => clicks++ }, 0);
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA, closeWhenClickOnBackdrop: false));
        _ = UIController.Modals.Push(RecordingHost.ViewB);
        host.Click(PointBesideModal);
        Assert.True(UIController.Modals.IsInTransition);
        host.RunSeconds(1);
        host.Click(ModalCenter);
        host.RunSeconds(1);
        Assert.Equal(2, UIController.Modals.Count);
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        Assert.Equal((1, RecordingHost.ViewA), (UIController.Modals.Count, UIController.Modals.CurrentKey));
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void View_that_cannot_be_created_leaves_its_container_unchanged()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        Assert.Throws<ViewException>(() => host.RunUntilEnded(UIController.Modals.Push(RecordingHost.FailingView)));
        Assert.Throws<ViewException>(() => host.RunUntilEnded(UIController.Activities.Show((ActivityType)RecordingHost.FailingView)));
        Assert.True(UIController.Modals is { IsInTransition: false, Interactable: true, Count: 1, Children.Count: 1 });
        Assert.True(UIController.Activities is { Interactable: true, Count: 0 });
        host.Click(PointBesideModal);
        host.RunSeconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Closed_modal_can_open_the_next_one_even_if_it_then_throws()
    {
        host.RunUntilEnded(UIController.Modals.Push(RecordingHost.ViewA));
        UIController.Modals.Current!.Name = "first";
        RecordingModal.Closed = static () =>
        {
            RecordingModal.Closed = null;
            UIController.Modals.Push(RecordingHost.ViewB).Forget();
            throw new InvalidOperationException("Thrown after the next modal was opened.");
        };
        _ = UIController.Modals.Pop();
        host.RunSeconds(1);
        Assert.True(UIController.Modals is { IsInTransition: false, Interactable: true, Count: 1, CurrentKey: RecordingHost.ViewB });
    }
}
