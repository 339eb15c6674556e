using System.Globalization;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class TweenTests
{
    [Fact]
    public void Steps_run_in_order_and_reach_exact_values_at_any_frame_rate()
    {
        foreach (var frameSeconds in new[] { 0.01, 0.07 })
        {
            using var host = new TestHost();
            var sceneObject = host.Root.Add(new SceneObject { Position = new Vector2(1, 0) });
            var finishedTweens = new List<string>();
            sceneObject.Animate().MoveTo(new Vector2(3, 4), 0.2f, Ease.Linear).Delay(0.1f).ScaleTo(2, 0.1f)
                .Then(() => finishedTweens.Add("done"));
            sceneObject.Animate().RotateTo(720, 0.4f, Ease.Linear);

            host.RunFrames((int)(0.1 / frameSeconds), frameSeconds);
            Assert.Equal(1 + (10 * host.Game.Clock.Time), sceneObject.Position.X, 0.001);
            Assert.Equal(1800 * host.Game.Clock.Time, sceneObject.Rotation, 0.1);
            host.RunFrames((int)(0.19 / frameSeconds), frameSeconds);
            Assert.Equal(new Vector2(3, 4), sceneObject.Position);
            Assert.Equal(Vector2.One, sceneObject.Scale);
            host.RunFrames((int)(0.3 / frameSeconds), frameSeconds);
            Assert.Equal(new Vector2(2), sceneObject.Scale);
            Assert.Equal(720, sceneObject.Rotation);
            Assert.Single(finishedTweens);
        }
    }

    [Theory]
    [InlineData(false, "0.25 0.75 0.25 0.75 0.25 0.75 1")]
    [InlineData(true, "0.25 0.75 0.75 0.25 0.25 0.75 1")]
    public void Loops_repeat_or_run_to_and_fro(bool toAndFro, string expected)
    {
        using var host = new TestHost();
        var sceneObject = host.Root.Add(new SceneObject { Scale = Vector2.Zero });
        var values = new List<string>();
        sceneObject.Animate().ScaleTo(1, 0.4f, Ease.Linear).Delay(0).ScaleTo(2, 0.6f, Ease.Linear).Loop(toAndFro, 3)
            .Then(() => host.Calls.Add("done"));
        host.RunFrames(5, 0.05);
        for (var i = 0; i < 7; i++)
        {
            Assert.Equal(i == 6, host.Calls.Count == 1);
            var x = sceneObject.Scale.X;
            values.Add((x <= 1 ? x * 0.4 : 0.4 + ((x - 1) * 0.6)).ToString("0.##", CultureInfo.InvariantCulture));
            host.RunFrames(5);
            host.RunFrames(5, 0.1 - Game.FixedFrameSeconds);
        }

        Assert.Equal(expected, string.Join(" ", values));
        Assert.Equal("done", host.TakeCalls());
    }

    [Fact]
    public void Tween_ends_with_its_object_or_when_a_later_one_changes_the_same_property()
    {
        using var host = new TestHost();
        var sceneObject = host.Root.Add(new SceneObject());
        var replacedTween = sceneObject.Animate().MoveTo(new Vector2(10, 0), 1, Ease.Linear).Then(() => host.Calls.Add("never"));
        var otherTween = sceneObject.Animate().ScaleTo(3, 1).Then(() => host.Calls.Add("never"));
        Wait(replacedTween, "old").Forget();
        Wait(otherTween, "other").Forget();
        host.RunFrames(5, 0.1);

        sceneObject.Animate().MoveTo(Vector2.Zero, 0.1f);
        host.RunFrames(2, 0.1);
        Assert.Equal("old", host.TakeCalls());
        Assert.Equal(Vector2.Zero, sceneObject.Position);
        Assert.True(otherTween.IsRunning);

        sceneObject.Active = false;
        sceneObject.Active = true;
        sceneObject.Scale = Vector2.One;
        host.RunFrames(2, 0.1);
        Assert.Equal("other", host.TakeCalls());
        Assert.Equal(Vector2.One, sceneObject.Scale);

        async Task Wait(Tween tween, string name)
        {
            await tween;
            host.Calls.Add(name);
        }
    }

    [Fact]
    public void Node_tweens_use_real_time_and_inactive_objects_get_the_final_values()
    {
        using var host = new TestHost();
        host.Game.Clock.Scale = 0;
        var node = host.Game.Interface.Add(new Node());
        var detachedNode = new Node { Alpha = 0 };
        var sceneObject = host.Root.Add(new SceneObject());
        node.Animate().FadeTo(0, 0.2f, Ease.Linear);
        detachedNode.Animate().FadeTo(1, 5).Then(() => host.Calls.Add("shown"));
        sceneObject.Animate().ScaleTo(2, 0.2f);

        host.RunFrames(1, 0.1);
        Assert.Equal(0.5f, node.Alpha, 0.001f);
        Assert.Equal(1, detachedNode.Alpha);
        Assert.Equal("shown", host.TakeCalls());
        Assert.Equal(Vector2.One, sceneObject.Scale);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0.5f)]
    public void Node_that_is_switched_off_during_a_tween_gets_its_final_or_first_values(bool isLooping, float alpha)
    {
        using var host = new TestHost();
        var node = host.Game.Interface.Add(new Node { Alpha = 0.5f });
        var tween = node.Animate().FadeTo(0, 0.2f).Delay(1).FadeTo(1, 0.2f).Then(() => host.Calls.Add("never"));
        if (isLooping)
        {
            tween.Loop();
        }

        host.RunFrames(5, 0.1);
        Assert.Equal(0, node.Alpha);
        node.Active = false;
        host.RunFrames(2, 0.1);
        node.Active = true;
        host.RunFrames(2, 0.1);
        Assert.Equal((alpha, 0), (node.Alpha, host.Calls.Count));
    }
}
