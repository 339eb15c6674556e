using global::Utils;
using Pool;

namespace Game.Tests.Battle;

public sealed class PoolTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<Vector2> positions = [];
    private readonly Template sparkTemplate;

    public PoolTests()
    {
        host.Game.Templates.Register("spark", () => new SceneObject("spark") { Components = [new PositionRecorder(positions)] });
        host.Game.Templates.Register("enemy", name => name == "b1" ? new SceneObject(name) : null);
        host.Game.Templates.Register("enemy_shadow", name => new SceneObject("shadow of " + name));
        sparkTemplate = host.Game.Templates.Find("spark")!;
    }

    private static PoolService Pools => SingleBehaviour.Of<PoolService>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Returned_objects_are_reused_and_positioned_before_their_activation()
    {
        var firstObject = Pools.Spawn(sparkTemplate, new Vector2(1, 0))!;
        var secondObject = Pools.Spawn(sparkTemplate, new Vector2(2, 0), depth: 1)!;
        Assert.NotSame(firstObject, secondObject);

        Pools.DeSpawn(firstObject);
        Assert.False(firstObject.Active);
        Assert.Same(firstObject, Pools.Spawn(sparkTemplate, new Vector2(3, 0)));
        Assert.Equal([new Vector2(1, 0), new Vector2(2, 0), new Vector2(3, 0)], positions);
        Assert.Equal(1, secondObject.Depth);
    }

    [Fact]
    public void An_object_returned_twice_is_stored_once()
    {
        var instance = Pools.Spawn(sparkTemplate)!;
        Pools.DeSpawn(instance);
        Pools.DeSpawn(instance);
        instance.Active = true;
        Pools.DeSpawn(instance);
        Assert.NotSame(Pools.Spawn(sparkTemplate), Pools.Spawn(sparkTemplate));
    }

    [Fact]
    public void An_object_destroyed_with_its_parent_is_not_spawned_again()
    {
        var parent = host.Game.Scene.Root.Add(new SceneObject());
        var destroyedObject = parent.Add(Pools.Spawn(sparkTemplate)!);
        var storedObject = parent.Add(Pools.Spawn(sparkTemplate)!);
        Pools.DeSpawn(storedObject);
        parent.Destroy();
        Pools.DeSpawn(destroyedObject);
        Assert.Same(storedObject, Pools.Spawn(sparkTemplate));
        Assert.True(Pools.Spawn(sparkTemplate)!.IsAlive);
    }

    [Fact]
    public void Clearing_a_pool_destroys_stored_objects_and_those_returned_later()
    {
        var storedObject = Pools.Spawn("enemy_b1")!;
        var activeObject = Pools.Spawn("enemy_b1")!;
        Pools.DeSpawn(storedObject);
        Pools.ClearPoolHolder("enemy_b1");
        Pools.ClearPoolHolder("enemy_b1");
        Assert.True(!storedObject.IsAlive && activeObject.IsActive);

        Pools.DeSpawn(activeObject);
        Assert.False(activeObject.IsAlive);
        Assert.True(Pools.Spawn("enemy_b1")!.IsActive);
    }

    [Fact]
    public void Stored_objects_of_a_pool_unused_for_long_are_destroyed()
    {
        var unusedObject = Pools.Spawn("enemy_b1")!;
        var activeObject = Pools.Spawn(sparkTemplate)!;
        Pools.DeSpawn(unusedObject);
        host.RunSeconds(300);
        Assert.True(unusedObject.IsAlive);
        host.RunSeconds(400);
        Assert.True(!unusedObject.IsAlive && activeObject.IsActive);
        Assert.True(Pools.Spawn("enemy_b1")!.IsActive);
    }

    [Theory]
    [InlineData("enemy_b1", "b1")]
    [InlineData("enemy_shadow_b1", "shadow of b1")]
    [InlineData("enemy_b2", null)]
    [InlineData("unknown", null)]
    [InlineData("broken", null)]
    public void Templates_are_found_by_key_or_prefix_and_a_missing_one_returns_null(string key, string? name)
    {
        host.Game.Templates.Register("broken", () => throw new InvalidOperationException("This template fails."));
        Assert.Equal(name, Pools.Spawn(key)?.Name);
        Assert.Equal(name, Pools.SpawnNotAddToPool(key)?.Name);
    }

    [Fact]
    public void Short_lived_objects_end_some_time_after_each_activation()
    {
        host.Game.Templates.Register("puff", () => new SceneObject { Components = [new HideMe { LifeTime = 1 }] });
        var puff = Pools.Spawn("puff")!;
        var sign = host.Game.Scene.Root.Add(new SceneObject { Components = [new DisableMe { LifeTime = 1 }] });
        host.RunSeconds(0.5);
        sign.Active = false;
        sign.Active = true;
        host.RunSeconds(0.75);
        Assert.False(puff.Active);
        Assert.True(sign.Active);
        Assert.Same(puff, Pools.Spawn("puff"));
        host.RunSeconds(0.5);
        Assert.False(sign.Active);
    }

    private sealed class PositionRecorder(List<Vector2> positions) : Component
    {
        protected override void Enabled() => positions.Add(Object.WorldPosition);
    }
}
