/*
 * Tests which node receives a touch, a key or a drop, and which clicks are deliberately ignored.
 * Buttons made by CreateButton add their name to clickedNames, so a test compares that list with
 * the expected names in order. Nodes given later to the SimulatedPlayer lie above earlier ones
 * unless Order says otherwise. Many cases depend on time: the same second click is ignored soon
 * after a change and counts after a longer pause. The waits and positions are therefore part of
 * what is tested.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class TouchTests
{
    /// <summary>
    /// Names in the order of the clicks. xUnit creates a new instance for each test case, so the
    /// list starts empty.
    /// </summary>
    private readonly List<string> clickedNames = [];

    [Fact]
    public void Uppermost_button_gets_the_click()
    {
        using var player = new SimulatedPlayer(
            CreateButton("low", 0, 0, 400), CreateButton("high", 200, 0, 400), CreateButton("ordered", 100, 0, 150, order: 1));
        player.Click(50, 50);
        player.Click(150, 50);
        player.Click(230, 50);
        player.Click(350, 50);
        // At 50 there is only "low". At 150 and 230 the higher order of "ordered" wins, even
        // against "high", which was added later. At 350 "low" and "high" overlap, and the later
        // one wins.
        Assert.Equal(["low", "ordered", "ordered", "high"], clickedNames);
    }

    [Fact]
    public void Panels_and_backdrops_block_clicks_on_nodes_behind_them()
    {
        var backdropClicks = 0;
        using var player = new SimulatedPlayer(
            CreateButton("below", 0, 0, 1080),
            new Backdrop { Clicked = () => backdropClicks++ },
            new Panel { Width = 300, Height = 300, Anchor = Anchor.TopLeft });
        // The panel has no click handler but still keeps the click from the backdrop. At 600,
        // outside the panel, the backdrop gets it and keeps it from the button.
        player.Click(100, 50);
        Assert.Equal((0, 0), (clickedNames.Count, backdropClicks));
        player.Click(600, 50);
        Assert.Equal((0, 1), (clickedNames.Count, backdropClicks));
    }

    [Theory]
    [InlineData(0.1, 600, 0)]
    [InlineData(0.1, 800, 1)]
    [InlineData(0.6, 600, 1)]
    public void Double_click_that_closes_a_backdrop_does_not_click_the_button_behind_it(double pause, float x, int expected)
    {
        var backdrop = new Backdrop();
        backdrop.Clicked = () => backdrop.Active = false;
        using var player = new SimulatedPlayer(CreateButton("below", 0, 0, 1080), backdrop);
        // This click closes the backdrop, so the button is exposed at the same spot. The next
        // click is ignored after 0.1 s at the same position, but counts 200 units away or after
        // 0.6 s.
        player.Click(600, 50);
        player.WaitSeconds(pause);
        player.Click(x, 50);
        Assert.Equal(expected, clickedNames.Count);
    }

    [Theory]
    [InlineData(0.1, 0.1, 0)]
    [InlineData(0.3, 1, 0)]
    [InlineData(0.7, 0.1, 1)]
    public void Backdrop_that_opens_by_itself_ignores_what_was_pressed_too_early(double pause, double pressTime, int expected)
    {
        var clickCount = 0;
        using var player = new SimulatedPlayer(new Backdrop { Clicked = () => clickCount++, IgnoresFirstClicks = true });
        player.WaitSeconds(pause);
        player.Down(600, 50);
        player.WaitSeconds(pressTime);
        player.Up(600, 50);
        // The time of the press decides, not that of the release: pressed at 0.3 s and held for a
        // whole second, it is still ignored. A press at 0.7 s counts.
        Assert.Equal(expected, clickCount);
    }

    // Pictures that are drawn for the first time can take as long as this frame.
    [Fact]
    public void Backdrop_that_opens_in_a_slow_frame_also_ignores_what_was_pressed_too_early()
    {
        var clickCount = 0;
        using var player = new SimulatedPlayer(CreateButton("below", 0, 0, 1080));
        player.Click(600, 50);
        player.Game.Interface.Add(new Backdrop { Clicked = () => clickCount++, IgnoresFirstClicks = true });
        // One frame of the maximum length runs first. Its duration must not use up the time in
        // which the backdrop ignores presses, so a press 0.2 s later is still too early.
        player.Game.RunFrame(Clock.MaxFrameSeconds);
        player.WaitSeconds(0.2);
        player.Down(600, 50);
        player.WaitSeconds(1);
        player.Up(600, 50);
        Assert.Equal(0, clickCount);
    }

    [Theory]
    [InlineData("Stop 1", "Stop 2", 0.1, 2)]
    [InlineData("Stop", "Begin", 0.1, 1)]
    [InlineData("Stop", "Begin", 0.6, 2)]
    public void Double_click_counts_once_if_the_first_click_changes_the_words_of_the_button(
        string before, string after, double pause, int expected)
    {
        var button = CreateButton("button", 0, 0, 400);
        button.Text = before;
        // Adding with += keeps the handler from CreateButton, which records the click before the
        // text changes. If only the number in the text changes, both quick clicks count. If the
        // words change, the second one needs a longer pause.
        button.Clicked += () => button.Text = after;
        using var player = new SimulatedPlayer(button);
        player.Click(200, 50);
        player.WaitSeconds(pause);
        player.Click(200, 50);
        Assert.Equal(expected, clickedNames.Count);
    }

    // A quick second click was meant for the first button, unless it is at another position, where the player has aimed
    // again.
    [Theory]
    [InlineData(0.1, 50, 0)]
    [InlineData(0.3, 50, 0)]
    [InlineData(0.3, 150, 1)]
    [InlineData(0.6, 50, 1)]
    public void Button_that_has_just_appeared_under_the_finger_is_not_clicked(double pause, float x, int expected)
    {
        // The handler below captures this variable before the second button exists. It is assigned
        // before the first click, so the handler does not meet null.
        Button? next = null;
        var firstButton = CreateButton("first", 0, 0, 200);
        // The assignment replaces the recording handler, so only clicks on the second button are
        // counted.
        firstButton.Clicked = () => (firstButton.Active, next!.Active) = (false, true);
        next = CreateButton("next", 0, 0, 200);
        next.Active = false;
        using var player = new SimulatedPlayer(firstButton, next);
        player.Click(50, 50);
        player.WaitSeconds(pause);
        player.Click(x, 50);
        Assert.Equal(expected, clickedNames.Count);
    }

    [Fact]
    public void Button_that_moved_under_the_finger_is_clicked_only_if_the_finger_stays()
    {
        var rows = new Column { Anchor = Anchor.TopLeft };
        foreach (var name in (string[])["one", "two", "three"])
        {
            var row = new Button { Name = name, Width = 300, Height = 100 };
            row.Clicked = () =>
            {
                clickedNames.Add(row.Name);
                // Destroying the row moves the ones below it up by one, so the next button arrives
                // under the finger.
                row.Destroy();
            };
            rows.Add(row);
        }

        using var player = new SimulatedPlayer(rows);
        player.Click(100, 50);
        // "two" has just moved here, so a quick second click is taken as meant for "one" and
        // ignored.
        player.Click(100, 50);
        Assert.Equal(["one"], clickedNames);
        // Pressing equally soon but holding for 0.6 s shows that the player means the new button,
        // so it counts.
        player.Down(100, 50);
        player.WaitSeconds(0.6);
        player.Up(100, 50);
        Assert.Equal(["one", "two"], clickedNames);
    }

    [Fact]
    public void Fast_clicks_on_the_edge_of_a_button_all_count()
    {
        var button = CreateButton("a", 0, 0, 400);
        // Only a number changes in the text, so these clicks must not be mistaken for clicks on a
        // button with a new meaning.
        button.Clicked += () => button.Text = $"{clickedNames.Count}";
        using var player = new SimulatedPlayer(new Panel { Anchor = Anchor.Fill }, button);
        for (var i = 0; i < 8; i++)
        {
            // x = 3 is just inside the left edge. The panel behind would catch the click if the
            // button missed it. With the frames that follow, clicks are 5 frames or 1/12 s apart.
            player.Click(3, 50);
            player.WaitFrames(3);
        }

        Assert.Equal(8, clickedNames.Count);
    }

    [Fact]
    public void Button_that_was_scrolled_under_the_finger_can_be_clicked_at_once()
    {
        var rows = new Column();
        for (var i = 0; i < 40; i++)
        {
            // Add returns the button, so its handler can be set in the same statement.
            rows.Add(new Button { Name = $"{i}", Height = 100 }).Clicked = () => clickedNames.Add("row");
        }

        using var player = new SimulatedPlayer(new ScrollView { Content = rows });
        player.Click(100, 350);
        // The player scrolls another row under the resting position. Such a row may be clicked at
        // once, unlike a button that appeared or moved by itself.
        player.Input.Wheel(new Vector2(100, 350), new Vector2(0, -1));
        player.WaitSeconds(0.25);
        player.Click(100, 350);
        player.Drag(new Vector2(100, 350), new Vector2(100, 100), frames: 30);
        // The finger rests before it is lifted, so no fling is running that the next click would
        // merely stop.
        player.WaitFrames(10);
        player.Up(100, 100);
        player.WaitFrames(2);
        player.Click(100, 100);
        // One click before scrolling, one after the wheel and one after the drag. The drag itself
        // must not count.
        Assert.Equal(3, clickedNames.Count);
    }

    [Theory]
    [InlineData(-10, "small")]  // beside it, over nothing
    [InlineData(70, "small")]   // between two, nearer to the first
    [InlineData(101, "other")]
    public void Small_buttons_react_to_clicks_beside_them_but_not_on_a_neighbour(float x, string expected)
    {
        using var player = new SimulatedPlayer(new Panel { Anchor = Anchor.Fill },
            CreateButton("small", 300, 300, 60, 40), CreateButton("other", 400, 300, 60, 40));
        // "small" covers 300 to 360 and "other" begins at 400. At 370 the distance is 10 to the
        // first and 30 to the second, so the nearer one reacts. At 401 the finger is on "other",
        // which takes precedence over closeness to "small".
        player.Click(300 + x, 320);
        Assert.Equal([expected], clickedNames);
    }

    [Fact]
    public void Finger_clicks_only_if_it_is_lifted_over_the_button()
    {
        using var player = new SimulatedPlayer(CreateButton("a", 0, 0, 200));
        player.Down(100, 50);
        player.Move(100, 300);
        player.Up(100, 300);
        Assert.Empty(clickedNames);

        // Leaving the button does not end the press: the finger may come back and still click when
        // it is lifted.
        player.Down(100, 50);
        player.Move(100, 300);
        player.Move(100, 60);
        player.Up(100, 60);
        Assert.Equal(["a"], clickedNames);

        player.Down(100, 50);
        // Finger 1 is the one that Down uses by default. After the cancellation, lifting it over
        // the button has no effect.
        player.Input.Cancel(1);
        player.WaitFrames();
        player.Up(100, 50);
        Assert.Equal(["a"], clickedNames);
    }

    [Fact]
    public void Several_fingers_click_independently()
    {
        using var player = new SimulatedPlayer(CreateButton("a", 0, 0, 200), CreateButton("b", 300, 0, 200));
        player.Down(100, 50, 1);
        player.Down(400, 50, 2);
        // A third finger joins the first one on "a". Lifting it does not click while the first
        // still holds the button, so "a" comes last, after "b".
        player.Down(110, 50, 3);
        player.Up(110, 50, 3);
        player.Up(400, 50, 2);
        player.Up(100, 50, 1);
        Assert.Equal(["b", "a"], clickedNames);
    }

    [Fact]
    public void Locked_node_blocks_touches_and_cancels_its_present_ones()
    {
        var layer = new Box { Children = [CreateButton("above", 0, 0, 200)] };
        using var player = new SimulatedPlayer(CreateButton("below", 0, 0, 200), layer);
        player.Down(100, 50);
        // Locking the layer cancels the press on "above". The layer still blocks its area, so the
        // click afterwards does not reach "below" either.
        layer.Interactable = false;
        player.WaitFrames();
        player.Up(100, 50);
        player.Click(100, 50);
        Assert.Empty(clickedNames);

        layer.Interactable = true;
        player.Click(100, 50);
        Assert.Equal(["above"], clickedNames);
    }

    [Fact]
    public void Click_can_destroy_its_own_view()
    {
        var view = new Box();
        // The handler records "close" before it destroys the view that contains the button.
        view.Add(CreateButton("close", 0, 0, 200, callback: view.Destroy));
        view.Add(CreateButton("behind", 0, 0, 200, order: -1));
        using var player = new SimulatedPlayer(view, CreateButton("next", 300, 0, 200));
        player.Click(100, 50);
        // The button "behind" belonged to the destroyed view, so this click finds nothing. The
        // next one, at another position, must work at once.
        player.Click(100, 50);
        player.Click(400, 50);
        player.WaitSeconds(0.5);
        Assert.Equal(["close", "next"], clickedNames);
    }

    [Fact]
    public void Button_that_is_switched_off_while_pressed_is_not_clicked()
    {
        var view = CreateButton("a", 0, 0, 200);
        using var player = new SimulatedPlayer(CreateButton("below", 0, 0, 200), view);
        player.Down(100, 50);
        // The button is switched off without a frame in between, so Up itself has to notice it.
        // The release must not fall through to "below" either.
        view.Active = false;
        player.Up(100, 50);
        Assert.Empty(clickedNames);
        view.Active = true;
        player.WaitFrames();
        // Switched on again, the button must have no trace of the press: neither the pressed state
        // nor a shifted centre.
        Assert.False(view.IsPressed);
        Assert.Equal(new Vector2(100, 50), view.Center);
    }

    [Fact]
    public void Exception_in_a_click_does_not_affect_other_buttons()
    {
        using var player = new SimulatedPlayer(
            CreateButton("bad", 0, 0, 200, callback: () => throw new InvalidOperationException("on purpose")),
            CreateButton("good", 300, 0, 200));
        player.Click(100, 50);
        player.Click(400, 50);
        // The name is recorded before the callback throws, so "bad" is in the list. The exception
        // is reported as one error and the next click works normally.
        Assert.Equal(["bad", "good"], clickedNames);
        Assert.Single(player.TakeErrors());
    }

    [Fact]
    public void Held_button_repeats_its_clicks_ever_faster()
    {
        var times = new List<double>();
        var button = CreateButton("a", 0, 0, 200);
        using var player = new SimulatedPlayer(new ScrollView { Content = new Column { Children = [button, new Node { Height = 5000 }] } });
        button.Repeat = new HoldRepeat(0.5f, 0.2f, 0.1f, 0.5f);
        // Replaces the recording handler, so only times are collected. Rounding to tenths hides
        // the length of a frame.
        button.Clicked = () => times.Add(Math.Round(player.Game.Clock.Time, 1));
        var start = Math.Round(player.Game.Clock.Time, 1);
        player.Down(100, 50);
        player.WaitSeconds(0.95);
        // The first click comes with the press, before the finger is lifted. The next follows
        // after 0.5 s, then one after 0.2 s, then two at 0.1 s each. 0.95 s ends between the click
        // at 0.9 and the next one.
        Assert.Equal([0, 0.5, 0.7, 0.8, 0.9], times.Select(time => Math.Round(time - start, 1)));

        // A button stops repeating when the finger slides off, even if the finger comes back.
        var clickCount = times.Count;
        player.Move(100, 500);
        player.Move(100, 50);
        player.WaitSeconds(1);
        player.Up(100, 50);
        Assert.Equal(clickCount, times.Count);

        // A new press works again, and a short one gives exactly one click in spite of the
        // repetition.
        player.Click(100, 50);
        Assert.Equal(clickCount + 1, times.Count);
    }

    [Fact]
    public void Back_key_goes_to_the_uppermost_node_that_handles_it()
    {
        // The inner box lies on top but has no handler, so the back key passes over it to the
        // modal.
        var modal = new Box { BackPressed = () => clickedNames.Add("modal"), Children = [new Box()] };
        using var player = new SimulatedPlayer(new Box { BackPressed = () => clickedNames.Add("screen") }, modal);
        Back();
        // A locked node still uses up the back key without reacting, so "screen" gets nothing.
        // Only when the modal is inactive does the third press reach it.
        modal.Interactable = false;
        Back();
        modal.Active = false;
        Back();
        Assert.Equal(["modal", "screen"], clickedNames);
        Assert.False(player.Input.IsBackPending);

        void Back()
        {
            player.Input.PressBack();
            player.WaitFrames();
        }
    }

    [Fact]
    public void Enter_clicks_the_uppermost_button_once()
    {
        var backdrop = new Backdrop { Active = false };
        var confirmButton = new Button
        {
            Width = 200,
            Height = 100,
            Anchor = Anchor.TopLeft,
            TakesEnter = true,
            Clicked = () => clickedNames.Add("yes"),
        };
        using var player = new SimulatedPlayer(confirmButton, backdrop);
        Press();
        // The second Enter follows one frame later and is ignored as a double press, so there is
        // only one "yes".
        Press();
        Assert.Equal(["yes"], clickedNames);
        player.WaitSeconds(0.5);
        backdrop.Active = true;
        // The active backdrop lies above the button and keeps Enter from it, just as it would a
        // click.
        Press();
        backdrop.Active = false;
        player.WaitSeconds(0.5);
        Press();
        Assert.Equal(["yes", "yes"], clickedNames);

        void Press()
        {
            player.Input.Press(Key.Enter);
            player.WaitFrames();
        }
    }

    [Fact]
    public void Dragged_node_drops_into_a_zone_that_accepts_it()
    {
        var draggable = new Draggable { Size = 100, Anchor = Anchor.TopLeft, Dropped = zone => clickedNames.Add(zone?.Name ?? "nowhere") };
        using var player = new SimulatedPlayer(
            new DropZone { Name = "no", Size = 200, Anchor = Anchor.TopLeft, Offset = new Vector2(300, 0), Accepts = _ => false },
            new DropZone
            {
                Name = "yes",
                Size = 200,
                Anchor = Anchor.TopLeft,
                Offset = new Vector2(600, 0),
                Dropped = _ => clickedNames.Add("taken"),
            },
            draggable);
        // The zone "yes" covers 600 to 800 and "no" covers 300 to 500. 700 is accepted, 400 lies
        // over the zone that refuses, and 900 over none, and both of these pass null to Dropped.
        foreach (var x in (float[])[700, 400, 900])
        {
            player.Drag(new Vector2(50), new Vector2(x, 50));
            // The node was grabbed at its centre, so its centre is where the finger is. After each
            // drop it returns to its start within 0.3 s.
            Assert.Equal(x, draggable.Center.X, 1f);
            player.Up(x, 50);
            player.WaitSeconds(0.3);
            Assert.Equal(50, draggable.Center.X, 1f);
        }

        // The handler of the zone runs before that of the dragged node, hence "taken" before
        // "yes".
        Assert.Equal(["taken", "yes", "nowhere", "nowhere"], clickedNames);
    }

    [Fact]
    public void Second_finger_cannot_drag_another_node_meanwhile()
    {
        Draggable CreateDraggable(string name, float x) => new()
        {
            Size = 100,
            Anchor = Anchor.TopLeft,
            Offset = new Vector2(x, 0),
            Clicked = () => clickedNames.Add($"{name} clicked"),
            Dropped = _ => clickedNames.Add($"{name} dropped"),
        };
        var nodes = new[] { CreateDraggable("a", 0), CreateDraggable("b", 300) };
        using var player = new SimulatedPlayer(nodes);
        player.Drag(new Vector2(50), new Vector2(50, 700), finger: 1);
        player.Drag(new Vector2(350, 50), new Vector2(350, 400), finger: 2);
        // Only "a" follows its finger. "b" stays at 50 although the second finger started on it
        // and moved away.
        Assert.Equal([700, 50], nodes.Select(static node => MathF.Round(node.Center.Y)));

        player.Up(350, 400, 2);
        player.Up(50, 700, 1);
        player.WaitSeconds(0.3);
        Assert.Equal([50, 50], nodes.Select(static node => MathF.Round(node.Center.Y)));
        // The second finger was lifted away from "b", so "b" reports neither a click nor a drop.
        Assert.Equal(["a dropped"], clickedNames);
    }

    /// <summary>
    /// Creates a button with its top left corner at (x, y). The name is recorded before the
    /// callback runs, so it is in the list even if the callback throws or destroys the button.
    /// Tests that assign Clicked lose this recording, while += keeps it.
    /// </summary>
    private Button CreateButton(string name, float x, float y, float width, float height = 100, float order = 0,
        Action? callback = null) => new()
        {
            Name = name,
            Width = width,
            Height = height,
            Anchor = Anchor.TopLeft,
            Offset = new Vector2(x, y),
            Order = order,
            Clicked = () =>
            {
                clickedNames.Add(name);
                callback?.Invoke();
            },
        };
}
