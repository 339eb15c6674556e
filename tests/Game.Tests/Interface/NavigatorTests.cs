using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class NavigatorTests : IDisposable
{
    private static readonly Vector2 Middle = new(540, 960);
    private static readonly Vector2 Beside = new(540, 1800);

    private readonly LoudStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Modals_hear_in_order_who_comes_and_who_goes()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.A, args: "hello"));
        Assert.Equal("1.Initialize(hello) 1.WillPushEnter 1.DidPushEnter", stage.Told);
        stage.Finish(UIController.Modals.Push(LoudStage.B));
        Assert.Equal("2.Initialize 1.WillPushExit 2.WillPushEnter 1.DidPushExit 2.DidPushEnter", stage.Told);
        stage.Finish(UIController.Modals.Pop());
        Assert.Equal("2.WillPopExit 1.WillPopEnter 2.DidPopExit 1.DidPopEnter 2.Destroyed", stage.Told);
        stage.Finish(UIController.Modals.Pop());
        Assert.Equal("1.WillPopExit 1.DidPopExit 1.Destroyed", stage.Told);
        Assert.Empty(UIController.Modals.Children);
    }

    [Fact]
    public void A_covered_screen_sleeps_until_it_comes_back()
    {
        stage.Finish(UIController.Screens.Push((ScreenType)LoudStage.A));
        var first = UIController.Screens.Current!;
        stage.Finish(UIController.Screens.Push((ScreenType)LoudStage.B));
        Assert.False(first.Active);
        stage.Finish(UIController.Screens.Pop());
        Assert.True(first is { Active: true, Alpha: 1 });
        Assert.Equal(
            "1.Initialize 2.Initialize 1.WillPushExit 1.DidPushExit 1.WillPopEnter 1.DidPopEnter 2.Destroyed", stage.Told);
    }

    [Fact]
    public void An_activity_is_shown_once_and_leaves_only_after_it_has_come()
    {
        var coming = UIController.Activities.Show((ActivityType)LoudStage.A, args: 1);
        stage.Finish(UIController.Activities.Show((ActivityType)LoudStage.A, args: 2));
        stage.Finish(UIController.Activities.Hide((ActivityType)LoudStage.A));
        Assert.True(coming.IsCompleted);
        Assert.Equal("1.Initialize(1) 1.WillEnter 1.DidEnter 1.WillExit 1.DidExit 1.Destroyed", stage.Told);
        Assert.Equal(0, UIController.Activities.Count);
    }

    [Fact]
    public void Sheets_take_each_others_place_and_are_made_once()
    {
        var sheets = stage.Game.Interface.Add(new SheetContainer());
        stage.Finish(sheets.Show((SheetType)LoudStage.A, args: 1));
        stage.Finish(sheets.Show((SheetType)LoudStage.B));
        stage.Finish(sheets.Show((SheetType)LoudStage.A, args: 2));
        stage.Finish(sheets.Hide());
        Assert.Equal(
            "1.Initialize 1.WillEnter(1) 1.DidEnter(1) " +
            "2.Initialize 1.WillExit 2.WillEnter 1.DidExit 2.DidEnter " +
            "2.WillExit 1.WillEnter(2) 2.DidExit 1.DidEnter(2) " +
            "1.WillExit 1.DidExit", stage.Told);
        Assert.Equal(SheetType.none, sheets.ActiveType);
        Assert.All(sheets.Children, static sheet => Assert.False(sheet.Active));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Views_come_and_go_in_real_time(float speed)
    {
        stage.Game.Clock.Scale = speed;
        stage.Frames();
        Assert.InRange(stage.Finish(UIController.Modals.Push(LoudStage.A)), 0.2, 0.3);
        Assert.True(UIController.Modals.Current!.Children[0] is Node { Alpha: 1, Scale.X: 1 });
        Assert.InRange(stage.Finish(UIController.Modals.Pop()), 0.1, 0.2);
    }

    [Fact]
    public void Without_animation_all_is_done_when_the_call_returns()
    {
        _ = UIController.Modals.Push(LoudStage.A, playAnimation: false);
        _ = UIController.Modals.Push(LoudStage.B, playAnimation: false);
        _ = UIController.Activities.Show((ActivityType)LoudStage.A, playAnimation: false);
        Assert.Equal((2, 1), (UIController.Modals.Count, UIController.Activities.Count));
        UIService.CloseAllModals();
        _ = UIController.Activities.Hide((ActivityType)LoudStage.A, playAnimation: false);
        Assert.Equal((0, 0), (UIController.Modals.Count, UIController.Activities.Count));
        Assert.False(UIController.Modals.IsInTransition);
    }

    [Fact]
    public void One_modal_comes_at_a_time_and_the_next_waits_for_its_turn()
    {
        _ = UIController.Modals.Push(LoudStage.A);
        stage.Finish(UIController.Modals.Push(LoudStage.B));
        Assert.Equal(0, UIController.Modals.Count);

        var second = UIService.OpenModalAsync(LoudStage.B);
        var third = UIService.OpenModalAsync(LoudStage.A);
        stage.Finish(third);
        Assert.True(second.IsCompleted);
        Assert.Equal(3, UIController.Modals.Count);
        Assert.Equal(LoudStage.A, UIController.Modals.CurrentKey);
    }

    [Theory]
    [InlineData(LoudStage.B, 1)]
    [InlineData(LoudStage.News, 2)]
    public void A_tap_that_comes_too_early_opens_nothing_but_news(ModalType asked, int expected)
    {
        var button = stage.Game.Interface.Add(new Button { Width = 200, Height = 200, Anchor = Anchor.TopLeft, Order = 1 });
        button.Clicked = () => UIService.OpenModalAsync(asked).Forget();
        _ = UIController.Modals.Push(LoudStage.A);
        stage.Tap(new Vector2(100, 100));
        stage.Seconds(1);
        Assert.Equal(expected, UIController.Modals.Count);
    }

    [Fact]
    public void One_tap_may_close_a_modal_and_open_the_next()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        var button = UIController.Modals.Current!.Add(new Button { Size = 200, Anchor = Anchor.Middle });
        button.Clicked = () =>
        {
            UIService.CloseModal(button);
            UIService.OpenModalAsync(LoudStage.B).Forget();
        };
        stage.Tap(Middle);
        stage.Seconds(1);
        Assert.Equal((1, LoudStage.B), (UIController.Modals.Count, UIController.Modals.CurrentKey));
    }

    [Fact]
    public void A_modal_closes_itself_and_none_that_opened_above_it()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        var asker = UIController.Modals.Current!;
        _ = UIController.Modals.Push(LoudStage.B);
        stage.Finish(UIService.CloseModalAsync(asker));
        Assert.Equal((1, LoudStage.B), (UIController.Modals.Count, UIController.Modals.CurrentKey));
    }

    [Fact]
    public void News_that_come_under_a_tapping_finger_are_seen_first()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.News));
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal(LoudStage.News, UIController.Modals.CurrentKey);
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void A_tap_beside_a_modal_closes_it_alone_and_reaches_nothing_below()
    {
        var taps = 0;
        stage.Game.Interface.Add(new Button { Anchor = Anchor.Fill, Clicked = () => taps++ }, 0);
        stage.Finish(UIController.Modals.Push(LoudStage.A, closeWhenClickOnBackdrop: false));
        _ = UIController.Modals.Push(LoudStage.B);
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
        Assert.Equal((1, LoudStage.A), (UIController.Modals.Count, UIController.Modals.CurrentKey));
        Assert.Equal(0, taps);
    }

    [Fact]
    public void A_view_that_cannot_be_made_leaves_everything_as_it_was()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        Assert.Throws<ViewException>(() => stage.Finish(UIController.Modals.Push(LoudStage.Broken)));
        Assert.Throws<ViewException>(() => stage.Finish(UIController.Activities.Show((ActivityType)LoudStage.Broken)));
        Assert.True(UIController.Modals is { IsInTransition: false, Interactable: true, Count: 1, Children.Count: 1 });
        Assert.True(UIController.Activities is { Interactable: true, Count: 0 });
        stage.Tap(Beside);
        stage.Seconds(1);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Whoever_answers_after_closing_may_open_the_next_modal()
    {
        stage.Finish(UIController.Modals.Push(LoudStage.A));
        UIController.Modals.Current!.Name = "asker";
        LoudModal.Closed = static () =>
        {
            LoudModal.Closed = null;
            UIController.Modals.Push(LoudStage.B).Forget();
            throw new InvalidOperationException("And then it fell over.");
        };
        _ = UIController.Modals.Pop();
        stage.Seconds(1);
        Assert.True(UIController.Modals is { IsInTransition: false, Interactable: true, Count: 1, CurrentKey: LoudStage.B });
    }
}
