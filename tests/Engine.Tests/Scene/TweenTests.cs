using System.Globalization;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class TweenTests
{
    [Fact]
    public void Steps_follow_one_another_and_end_exactly_however_long_frames_are()
    {
        foreach (var frame in new[] { 0.01, 0.07 })
        {
            using var stage = new Stage();
            var one = stage.Root.Add(new SceneObject { Position = new Vector2(1, 0) });
            var order = new List<string>();
            one.Animate().SlideTo(new Vector2(3, 4), 0.2f, Ease.Linear).Delay(0.1f).ScaleTo(2, 0.1f)
                .Then(() => order.Add("done"));
            one.Animate().TurnTo(720, 0.4f, Ease.Linear);

            stage.Frames((int)(0.1 / frame), frame);
            Assert.Equal(1 + (10 * stage.Game.Clock.Time), one.Position.X, 0.001);
            Assert.Equal(1800 * stage.Game.Clock.Time, one.Rotation, 0.1);
            stage.Frames((int)(0.19 / frame), frame);
            Assert.Equal(new Vector2(3, 4), one.Position);
            Assert.Equal(Vector2.One, one.Scale);
            stage.Frames((int)(0.3 / frame), frame);
            Assert.Equal(new Vector2(2), one.Scale);
            Assert.Equal(720, one.Rotation);
            Assert.Single(order);
        }
    }

    [Theory]
    [InlineData(false, "0.25 0.75 0.25 0.75 0.25 0.75 1")]
    [InlineData(true, "0.25 0.75 0.75 0.25 0.25 0.75 1")]
    public void Loops_begin_again_or_run_to_and_fro(bool toAndFro, string expected)
    {
        using var stage = new Stage();
        var one = stage.Root.Add(new SceneObject { Scale = Vector2.Zero });
        var seen = new List<string>();
        one.Animate().ScaleTo(1, 0.4f, Ease.Linear).Delay(0).ScaleTo(2, 0.6f, Ease.Linear).Loop(toAndFro, 3)
            .Then(() => stage.Done.Add("done"));
        stage.Frames(5, 0.05);
        for (var i = 0; i < 7; i++)
        {
            Assert.Equal(i == 6, stage.Done.Count == 1);
            var x = one.Scale.X;
            seen.Add((x <= 1 ? x * 0.4 : 0.4 + ((x - 1) * 0.6)).ToString("0.##", CultureInfo.InvariantCulture));
            stage.Frames(5);
            stage.Frames(5, 0.1 - Game.FixedFrameSeconds);
        }

        Assert.Equal(expected, string.Join(" ", seen));
        Assert.Equal("done", stage.Take());
    }

    [Fact]
    public void They_end_with_their_object_and_give_way_to_a_later_one()
    {
        using var stage = new Stage();
        var one = stage.Root.Add(new SceneObject());
        var old = one.Animate().SlideTo(new Vector2(10, 0), 1, Ease.Linear).Then(() => stage.Done.Add("never"));
        var other = one.Animate().ScaleTo(3, 1).Then(() => stage.Done.Add("never"));
        Wait(old, "old").Forget();
        Wait(other, "other").Forget();
        stage.Frames(5, 0.1);

        one.Animate().SlideTo(Vector2.Zero, 0.1f);
        stage.Frames(2, 0.1);
        Assert.Equal("old", stage.Take());
        Assert.Equal(Vector2.Zero, one.Position);
        Assert.True(other.IsRunning);

        one.Active = false;
        one.Active = true;
        one.Scale = Vector2.One;
        stage.Frames(2, 0.1);
        Assert.Equal("other", stage.Take());
        Assert.Equal(Vector2.One, one.Scale);

        async Task Wait(Tween tween, string name)
        {
            await tween;
            stage.Done.Add(name);
        }
    }

    [Fact]
    public void Nodes_move_in_real_time_and_what_is_not_shown_yet_is_at_its_end()
    {
        using var stage = new Stage();
        stage.Game.Clock.Scale = 0;
        var node = stage.Game.Interface.Add(new Node());
        var hidden = new Node { Alpha = 0 };
        var figure = stage.Root.Add(new SceneObject());
        node.Animate().FadeTo(0, 0.2f, Ease.Linear);
        hidden.Animate().FadeTo(1, 5).Then(() => stage.Done.Add("shown"));
        figure.Animate().ScaleTo(2, 0.2f);

        stage.Frames(1, 0.1);
        Assert.Equal(0.5f, node.Alpha, 0.001f);
        Assert.Equal(1, hidden.Alpha);
        Assert.Equal("shown", stage.Take());
        Assert.Equal(Vector2.One, figure.Scale);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0.5f)]
    public void A_node_that_is_switched_off_in_the_midst_comes_back_as_it_is_to_be(bool loops, float alpha)
    {
        using var stage = new Stage();
        var node = stage.Game.Interface.Add(new Node { Alpha = 0.5f });
        var tween = node.Animate().FadeTo(0, 0.2f).Delay(1).FadeTo(1, 0.2f).Then(() => stage.Done.Add("never"));
        if (loops)
        {
            tween.Loop();
        }

        stage.Frames(5, 0.1);
        Assert.Equal(0, node.Alpha);
        node.Active = false;
        stage.Frames(2, 0.1);
        node.Active = true;
        stage.Frames(2, 0.1);
        Assert.Equal((alpha, 0), (node.Alpha, stage.Done.Count));
    }
}
