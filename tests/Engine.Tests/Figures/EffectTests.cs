/*
 * Runs effects in a Game without drawing and records their events. The constructor writes two
 * drawings of four stages and then opens the game on that folder. Show starts an effect and
 * attaches listeners, Advance runs frames, and the tests compare the recorded names.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class EffectTests : IDisposable
{
    /// <summary>
    /// The stages last 0.1, 0.2, 0.1 and 0.1 seconds, which makes 0.5 in total, so 0.6 seconds are
    /// enough to reach the end.
    /// </summary>
    private const string FourStages = """
        <g data-frame="1" data-time="0.1"/><g data-frame="2" data-time="0.2"/><g data-frame="3" data-time="0.1"/>
        <g data-frame="4" data-time="0.1"/>
        """;

    private readonly TestPictures pictures = new();
    private readonly List<string> events = [];
    private readonly Game game;

    public EffectTests()
    {
        pictures.Write("blast", FourStages);
        pictures.Write("aura", FourStages, """data-loop="2 3" """);
        game = new Game(new GameOptions
        {
            ContentFolder = pictures.Folder,
            DataFolder = Path.Combine(pictures.Folder, "device"),
            Draws = false,
        });
    }

    [Fact]
    public void Effect_raises_an_event_for_each_stage_and_its_end()
    {
        Show("blast");
        Advance(0.6f);
        Assert.Equal(["stage1", "stage2", "stage3", "stage4", "end"], events);
    }

    [Fact]
    public void Effect_loops_until_Finish_is_called()
    {
        var loopingEffect = Show("aura");
        Advance(0.85f);
        // The loop repeats stages 2 and 3. Stage 2 starts at about 0.1, 0.4 and 0.7 seconds and
        // stage 3 at 0.3 and 0.6, so 0.85 falls into the third run of stage 2.
        Assert.Equal(["stage1", "stage2", "stage3", "stage2", "stage3", "stage2"], events);

        events.Clear();
        loopingEffect.Finish();
        loopingEffect.Finish();
        Advance(0.3f);
        // Finish leaves the loop without another stage 3, and calling it twice raises nothing
        // twice.
        Assert.Equal(["stage4", "end"], events);
    }

    [Fact]
    public void Ended_effect_is_reused_without_its_old_listeners()
    {
        var firstEffect = Show("blast");
        Advance(0.6f);
        events.Clear();

        // This bypasses the helper Show, which would attach new listeners. An event recorded from
        // here on could only come from the listeners of the first use.
        var secondEffect = EffectVisual.Show(game.Scene.Root, "blast", Vector2.One);
        Advance(0.6f);

        Assert.Same(firstEffect, secondEffect);
        Assert.Empty(events);
    }

    [Fact]
    public void Effect_that_was_destroyed_with_its_parent_is_not_reused()
    {
        var enemy = game.Scene.Root.Add(new SceneObject("Enemy"));
        var firstEffect = EffectVisual.Show(enemy, "aura", Vector2.Zero);
        Advance(0.1f);
        enemy.Destroy();

        var secondEffect = Show("aura");
        Advance(0.05f);

        Assert.NotSame(firstEffect, secondEffect);
        Assert.Equal(["stage1"], events);
    }

    public void Dispose()
    {
        // The game goes first, because disposing the pictures deletes the folder it works in.
        game.Dispose();
        pictures.Dispose();
    }

    private EffectVisual Show(string key)
    {
        var effect = EffectVisual.Show(game.Scene.Root, key, Vector2.Zero);
        effect.StageReached += events.Add;
        effect.Ended += () => events.Add("end");
        return effect;
    }

    private void Advance(float seconds)
    {
        // The time is rounded up to whole frames: 0.05 seconds give three frames, thus 0.06
        // seconds.
        for (; seconds > 0; seconds -= 0.02f)
        {
            game.RunFrame(0.02f);
        }
    }
}
