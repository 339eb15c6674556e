using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class TouchTests
{
    private readonly List<string> heard = [];

    [Fact]
    public void The_uppermost_button_gets_the_tap()
    {
        using var player = new Player(
            Button("low", 0, 0, 400), Button("high", 200, 0, 400), Button("ordered", 100, 0, 150, order: 1));
        player.Tap(50, 50);
        player.Tap(150, 50);
        player.Tap(230, 50);
        player.Tap(350, 50);
        Assert.Equal(["low", "ordered", "ordered", "high"], heard);
    }

    [Fact]
    public void Panels_and_backdrops_keep_taps_from_what_lies_below()
    {
        var closed = 0;
        using var player = new Player(
            Button("below", 0, 0, 1080),
            new Backdrop { Clicked = () => closed++ },
            new Panel { Width = 300, Height = 300, Anchor = Anchor.TopLeft });
        player.Tap(100, 50);
        Assert.Equal((0, 0), (heard.Count, closed));
        player.Tap(600, 50);
        Assert.Equal((0, 1), (heard.Count, closed));
    }

    [Theory]
    [InlineData(0.1, 600, 0)]
    [InlineData(0.1, 800, 1)]
    [InlineData(0.6, 600, 1)]
    public void A_double_click_that_closes_a_window_presses_nothing_below_it(double pause, float x, int expected)
    {
        var window = new Backdrop();
        window.Clicked = () => window.Active = false;
        using var player = new Player(Button("below", 0, 0, 1080), window);
        player.Tap(600, 50);
        player.Seconds(pause);
        player.Tap(x, 50);
        Assert.Equal(expected, heard.Count);
    }

    [Theory]
    [InlineData("Stop 1", "Stop 2", 0.1, 2)]
    [InlineData("Stop", "Begin", 0.1, 1)]
    [InlineData("Stop", "Begin", 0.6, 2)]
    public void A_double_click_means_what_the_button_said_first(string before, string after, double pause, int expected)
    {
        var button = Button("button", 0, 0, 400);
        button.Text = before;
        button.Clicked += () => button.Text = after;
        using var player = new Player(button);
        player.Tap(200, 50);
        player.Seconds(pause);
        player.Tap(200, 50);
        Assert.Equal(expected, heard.Count);
    }

    // A quick second tap was meant for the first button, unless it is at another place, where the player aims anew.
    [Theory]
    [InlineData(0.1, 50, 0)]
    [InlineData(0.3, 50, 0)]
    [InlineData(0.3, 150, 1)]
    [InlineData(0.6, 50, 1)]
    public void What_has_just_come_under_a_finger_is_not_pressed(double pause, float x, int expected)
    {
        Button? next = null;
        var first = Button("first", 0, 0, 200);
        first.Clicked = () => (first.Active, next!.Active) = (false, true);
        next = Button("next", 0, 0, 200);
        next.Active = false;
        using var player = new Player(first, next);
        player.Tap(50, 50);
        player.Seconds(pause);
        player.Tap(x, 50);
        Assert.Equal(expected, heard.Count);
    }

    [Fact]
    public void What_moves_up_when_a_row_goes_is_not_pressed_unless_the_finger_stays()
    {
        var rows = new Column { Anchor = Anchor.TopLeft };
        foreach (var name in (string[])["one", "two", "three"])
        {
            var row = new Button { Name = name, Width = 300, Height = 100 };
            row.Clicked = () =>
            {
                heard.Add(row.Name);
                row.Destroy();
            };
            rows.Add(row);
        }

        using var player = new Player(rows);
        player.Tap(100, 50);
        player.Tap(100, 50);
        Assert.Equal(["one"], heard);
        player.Down(100, 50);
        player.Seconds(0.6);
        player.Up(100, 50);
        Assert.Equal(["one", "two"], heard);
    }

    [Fact]
    public void Fast_clicks_on_one_button_all_count_also_at_its_edge()
    {
        var button = Button("a", 0, 0, 400);
        button.Clicked += () => button.Text = $"{heard.Count}";
        using var player = new Player(new Panel { Anchor = Anchor.Fill }, button);
        for (var i = 0; i < 8; i++)
        {
            player.Tap(3, 50);
            player.Wait(3);
        }

        Assert.Equal(8, heard.Count);
    }

    [Fact]
    public void Who_scrolls_may_press_at_once_what_came()
    {
        var rows = new Column();
        for (var i = 0; i < 40; i++)
        {
            rows.Add(new Button { Name = $"{i}", Height = 100 }).Clicked = () => heard.Add("row");
        }

        using var player = new Player(new Scroll { Content = rows });
        player.Tap(100, 350);
        player.Input.Wheel(new Vector2(100, 350), new Vector2(0, -1));
        player.Seconds(0.25);
        player.Tap(100, 350);
        player.Drag(new Vector2(100, 350), new Vector2(100, 100), frames: 30);
        player.Wait(10);
        player.Up(100, 100);
        player.Wait(2);
        player.Tap(100, 100);
        Assert.Equal(3, heard.Count);
    }

    [Theory]
    [InlineData(-10, "small")]  // beside it, over nothing
    [InlineData(70, "small")]   // between two, nearer to the first
    [InlineData(101, "other")]
    public void Small_buttons_are_touched_around_them_but_never_take_from_a_neighbour(float x, string expected)
    {
        using var player = new Player(new Panel { Anchor = Anchor.Fill },
            Button("small", 300, 300, 60, 40), Button("other", 400, 300, 60, 40));
        player.Tap(300 + x, 320);
        Assert.Equal([expected], heard);
    }

    [Fact]
    public void A_finger_that_leaves_does_not_click_and_one_that_comes_back_does()
    {
        using var player = new Player(Button("a", 0, 0, 200));
        player.Down(100, 50);
        player.Move(100, 300);
        player.Up(100, 300);
        Assert.Empty(heard);

        player.Down(100, 50);
        player.Move(100, 300);
        player.Move(100, 60);
        player.Up(100, 60);
        Assert.Equal(["a"], heard);

        player.Down(100, 50);
        player.Input.Cancel(1);
        player.Wait();
        player.Up(100, 50);
        Assert.Equal(["a"], heard);
    }

    [Fact]
    public void Each_finger_presses_for_itself()
    {
        using var player = new Player(Button("a", 0, 0, 200), Button("b", 300, 0, 200));
        player.Down(100, 50, 1);
        player.Down(400, 50, 2);
        player.Down(110, 50, 3);
        player.Up(110, 50, 3);
        player.Up(400, 50, 2);
        player.Up(100, 50, 1);
        Assert.Equal(["b", "a"], heard);
    }

    [Fact]
    public void What_is_locked_swallows_touches_and_lets_go_of_those_it_had()
    {
        var layer = new Box { Children = [Button("above", 0, 0, 200)] };
        using var player = new Player(Button("below", 0, 0, 200), layer);
        player.Down(100, 50);
        layer.Interactable = false;
        player.Wait();
        player.Up(100, 50);
        player.Tap(100, 50);
        Assert.Empty(heard);

        layer.Interactable = true;
        player.Tap(100, 50);
        Assert.Equal(["above"], heard);
    }

    [Fact]
    public void A_click_may_destroy_its_own_view()
    {
        var view = new Box();
        view.Add(Button("close", 0, 0, 200, clicked: view.Destroy));
        view.Add(Button("behind", 0, 0, 200, order: -1));
        using var player = new Player(view, Button("next", 300, 0, 200));
        player.Tap(100, 50);
        player.Tap(100, 50);
        player.Tap(400, 50);
        player.Seconds(0.5);
        Assert.Equal(["close", "next"], heard);
    }

    [Fact]
    public void A_view_that_goes_while_it_is_held_gets_no_click()
    {
        var view = Button("a", 0, 0, 200);
        using var player = new Player(Button("below", 0, 0, 200), view);
        player.Down(100, 50);
        view.Active = false;
        player.Up(100, 50);
        Assert.Empty(heard);
        view.Active = true;
        player.Wait();
        Assert.False(view.IsPressed);
        Assert.Equal(new Vector2(100, 50), view.Center);
    }

    [Fact]
    public void A_failing_click_breaks_nothing()
    {
        using var player = new Player(
            Button("bad", 0, 0, 200, clicked: () => throw new InvalidOperationException("on purpose")), Button("good", 300, 0, 200));
        player.Tap(100, 50);
        player.Tap(400, 50);
        Assert.Equal(["bad", "good"], heard);
        Assert.Single(player.TakeErrors());
    }

    [Fact]
    public void Holding_clicks_again_and_again_faster_and_faster()
    {
        var times = new List<double>();
        var button = Button("a", 0, 0, 200);
        using var player = new Player(new Scroll { Content = new Column { Children = [button, new Node { Height = 5000 }] } });
        button.Repeat = new HoldRepeat(0.5f, 0.2f, 0.1f, 0.5f);
        button.Clicked = () => times.Add(Math.Round(player.Game.Clock.Time, 1));
        var start = Math.Round(player.Game.Clock.Time, 1);
        player.Down(100, 50);
        player.Seconds(0.95);
        Assert.Equal([0, 0.5, 0.7, 0.8, 0.9], times.Select(time => Math.Round(time - start, 1)));

        // A button stops repeating when the finger slides off, even if the finger comes back.
        var count = times.Count;
        player.Move(100, 500);
        player.Move(100, 50);
        player.Seconds(1);
        player.Up(100, 50);
        Assert.Equal(count, times.Count);

        player.Tap(100, 50);
        Assert.Equal(count + 1, times.Count);
    }

    [Fact]
    public void The_back_key_goes_to_the_uppermost_that_wants_it()
    {
        var modal = new Box { BackPressed = () => heard.Add("modal"), Children = [new Box()] };
        using var player = new Player(new Box { BackPressed = () => heard.Add("screen") }, modal);
        Back();
        modal.Interactable = false;
        Back();
        modal.Active = false;
        Back();
        Assert.Equal(["modal", "screen"], heard);
        Assert.False(player.Input.HasBack);

        void Back()
        {
            player.Input.Back();
            player.Wait();
        }
    }

    [Fact]
    public void Enter_answers_the_uppermost_question_once()
    {
        var above = new Backdrop { Active = false };
        var yes = new Button { Width = 200, Height = 100, Anchor = Anchor.TopLeft, TakesEnter = true, Clicked = () => heard.Add("yes") };
        using var player = new Player(yes, above);
        Press();
        Press();
        Assert.Equal(["yes"], heard);
        player.Seconds(0.5);
        above.Active = true;
        Press();
        above.Active = false;
        player.Seconds(0.5);
        Press();
        Assert.Equal(["yes", "yes"], heard);

        void Press()
        {
            player.Input.Press(Key.Enter);
            player.Wait();
        }
    }

    [Fact]
    public void Things_are_carried_into_zones_that_take_them()
    {
        var thing = new Draggable { Size = 100, Anchor = Anchor.TopLeft, Dropped = zone => heard.Add(zone?.Name ?? "nowhere") };
        using var player = new Player(
            new DropZone { Name = "no", Size = 200, Anchor = Anchor.TopLeft, Offset = new Vector2(300, 0), Accepts = _ => false },
            new DropZone
            {
                Name = "yes",
                Size = 200,
                Anchor = Anchor.TopLeft,
                Offset = new Vector2(600, 0),
                Dropped = _ => heard.Add("taken"),
            },
            thing);
        foreach (var x in (float[])[700, 400, 900])
        {
            player.Drag(new Vector2(50), new Vector2(x, 50));
            Assert.Equal(x, thing.Center.X, 1f);
            player.Up(x, 50);
            player.Seconds(0.3);
            Assert.Equal(50, thing.Center.X, 1f);
        }

        Assert.Equal(["taken", "yes", "nowhere", "nowhere"], heard);
    }

    private Button Button(string name, float x, float y, float width, float height = 100, float order = 0,
        Action? clicked = null) => new()
        {
            Name = name,
            Width = width,
            Height = height,
            Anchor = Anchor.TopLeft,
            Offset = new Vector2(x, y),
            Order = order,
            Clicked = () =>
            {
                heard.Add(name);
                clicked?.Invoke();
            },
        };
}
