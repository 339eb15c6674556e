using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class EffectTests : IDisposable
{
    private const string Stages = """
        <g data-frame="1" data-time="0.1"/><g data-frame="2" data-time="0.2"/><g data-frame="3" data-time="0.1"/>
        <g data-frame="4" data-time="0.1"/>
        """;

    private readonly Art art = new();
    private readonly List<string> told = [];
    private readonly Game game;

    public EffectTests()
    {
        art.Write("blast", Stages);
        art.Write("aura", Stages, """data-loop="2 3" """);
        game = new Game(new GameOptions { ContentFolder = art.Folder, DataFolder = Path.Combine(art.Folder, "device"), Draws = false });
    }

    [Fact]
    public void Effect_tells_its_stages_and_ends()
    {
        Show("blast");
        Pass(0.6f);
        Assert.Equal(["stage1", "stage2", "stage3", "stage4", "end"], told);
    }

    [Fact]
    public void Loop_lasts_until_it_is_finished()
    {
        var aura = Show("aura");
        Pass(0.85f);
        Assert.Equal(["stage1", "stage2", "stage3", "stage2", "stage3", "stage2"], told);

        told.Clear();
        aura.Finish();
        aura.Finish();
        Pass(0.3f);
        Assert.Equal(["stage4", "end"], told);
    }

    [Fact]
    public void Ended_effect_is_used_again_without_its_old_listeners()
    {
        var first = Show("blast");
        Pass(0.6f);
        told.Clear();

        var second = EffectVisual.Show(game.Scene.Root, "blast", Vector2.One);
        Pass(0.6f);

        Assert.Same(first, second);
        Assert.Empty(told);
    }

    [Fact]
    public void Effect_dies_with_what_it_hangs_on()
    {
        var enemy = game.Scene.Root.Add(new SceneObject("Enemy"));
        var first = EffectVisual.Show(enemy, "aura", Vector2.Zero);
        Pass(0.1f);
        enemy.Destroy();

        var second = Show("aura");
        Pass(0.05f);

        Assert.NotSame(first, second);
        Assert.Equal(["stage1"], told);
    }

    public void Dispose()
    {
        game.Dispose();
        art.Dispose();
    }

    private EffectVisual Show(string key)
    {
        var effect = EffectVisual.Show(game.Scene.Root, key, Vector2.Zero);
        effect.StageReached += told.Add;
        effect.Ended += () => told.Add("end");
        return effect;
    }

    private void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 0.02f)
        {
            game.Frame(0.02f);
        }
    }
}
