using global::Utils;
using Pool;

namespace Game.Tests.Battle;

public sealed class PoolTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<Vector2> shown = [];
    private readonly Template spark;

    public PoolTests()
    {
        stage.Game.Templates.Register("spark", () => new SceneObject("spark") { Components = [new Shown(shown)] });
        stage.Game.Templates.Register("foe", name => name == "b1" ? new SceneObject(name) : null);
        stage.Game.Templates.Register("foe_shadow", name => new SceneObject("shadow of " + name));
        spark = stage.Game.Templates.Find("spark")!;
    }

    private static PoolService Pools => SingleBehaviour.Of<PoolService>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void What_was_given_back_is_used_again_and_placed_before_it_is_switched_on()
    {
        var first = Pools.Spawn(spark, new Vector2(1, 0))!;
        var second = Pools.Spawn(spark, new Vector2(2, 0), depth: 1)!;
        Assert.NotSame(first, second);

        Pools.DeSpawn(first);
        Assert.False(first.Active);
        Assert.Same(first, Pools.Spawn(spark, new Vector2(3, 0)));
        Assert.Equal([new Vector2(1, 0), new Vector2(2, 0), new Vector2(3, 0)], shown);
        Assert.Equal(1, second.Depth);
    }

    [Fact]
    public void What_is_given_back_twice_is_kept_once()
    {
        var one = Pools.Spawn(spark)!;
        Pools.DeSpawn(one);
        Pools.DeSpawn(one);
        one.Active = true;
        Pools.DeSpawn(one);
        Assert.NotSame(Pools.Spawn(spark), Pools.Spawn(spark));
    }

    [Fact]
    public void What_hung_on_something_that_is_gone_is_not_given_out_again()
    {
        var holder = stage.Game.Scene.Root.Add(new SceneObject());
        var lost = holder.Add(Pools.Spawn(spark)!);
        var kept = holder.Add(Pools.Spawn(spark)!);
        Pools.DeSpawn(kept);
        holder.Destroy();
        Pools.DeSpawn(lost);
        Assert.Same(kept, Pools.Spawn(spark));
        Assert.True(Pools.Spawn(spark)!.IsAlive);
    }

    [Fact]
    public void A_cleared_pool_leaves_nothing_behind()
    {
        var waiting = Pools.Spawn("foe_b1")!;
        var fighting = Pools.Spawn("foe_b1")!;
        Pools.DeSpawn(waiting);
        Pools.ClearPoolHolder("foe_b1");
        Pools.ClearPoolHolder("foe_b1");
        Assert.True(!waiting.IsAlive && fighting.IsActive);

        Pools.DeSpawn(fighting);
        Assert.False(fighting.IsAlive);
        Assert.True(Pools.Spawn("foe_b1")!.IsActive);
    }

    [Fact]
    public void What_nobody_has_wanted_for_long_is_let_go_and_built_again()
    {
        var forgotten = Pools.Spawn("foe_b1")!;
        var fighting = Pools.Spawn(spark)!;
        Pools.DeSpawn(forgotten);
        stage.Seconds(300);
        Assert.True(forgotten.IsAlive);
        stage.Seconds(400);
        Assert.True(!forgotten.IsAlive && fighting.IsActive);
        Assert.True(Pools.Spawn("foe_b1")!.IsActive);
    }

    [Theory]
    [InlineData("foe_b1", "b1")]
    [InlineData("foe_shadow_b1", "shadow of b1")]
    [InlineData("foe_b2", null)]
    [InlineData("nobody", null)]
    [InlineData("broken", null)]
    public void Templates_are_found_by_key_or_family_and_a_missing_one_breaks_nobody(string key, string? name)
    {
        stage.Game.Templates.Register("broken", () => throw new InvalidOperationException("a broken template"));
        Assert.Equal(name, Pools.Spawn(key)?.Name);
        Assert.Equal(name, Pools.SpawnNotAddToPool(key)?.Name);
    }

    [Fact]
    public void What_lives_shortly_ends_by_itself_each_time_it_is_shown()
    {
        stage.Game.Templates.Register("puff", () => new SceneObject { Components = [new HideMe { LifeTime = 1 }] });
        var puff = Pools.Spawn("puff")!;
        var sign = stage.Game.Scene.Root.Add(new SceneObject { Components = [new DisableMe { LifeTime = 1 }] });
        stage.Seconds(0.5);
        sign.Active = false;
        sign.Active = true;
        stage.Seconds(0.75);
        Assert.False(puff.Active);
        Assert.True(sign.Active);
        Assert.Same(puff, Pools.Spawn("puff"));
        stage.Seconds(0.5);
        Assert.False(sign.Active);
    }

    private sealed class Shown(List<Vector2> places) : Component
    {
        protected override void Enabled() => places.Add(Object.WorldPosition);
    }
}
