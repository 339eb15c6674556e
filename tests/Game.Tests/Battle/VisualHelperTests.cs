using Gameplay;
using global::Utils;
using Pool;

namespace Game.Tests.Battle;

public sealed class VisualHelperTests : IDisposable
{
    private readonly Stage stage = new();

    public VisualHelperTests() => stage.Game.Templates.Register(GameplayConstant.STAIN_NAME, StainHandler.Build);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_mark_fades_goes_to_its_pool_and_comes_back_fresh()
    {
        var stain = Mark("fire", 1);
        stage.Seconds(1.5);
        Assert.InRange(stain.GetSprite().Alpha, 0.45f, 0.55f);
        stage.Seconds(1.6);
        Assert.Equal((false, 0), (stain.Object.Active, StainHandler.TotalCount));

        Assert.Same(stain, Mark("fire", 5));
        Assert.Equal((1, 5), (stain.GetSprite().Alpha, stain.Object.Position.X));
    }

    [Fact]
    public void More_time_to_fade_leaves_what_has_passed()
    {
        var stain = Mark("ice", 0);
        stage.Seconds(2);
        stain.SetFadeTime(5);
        Assert.Equal(3, stain.GetRemainTime(), 0.1f);
    }

    [Fact]
    public void The_oldest_of_ten_marks_gives_way_to_the_eleventh()
    {
        var first = Mark("earth", 0);
        for (var i = 1; i < StainHandler.MaxCount; i++)
        {
            stage.Seconds(0.1);
            Mark(i % 2 == 0 ? "earth" : "fire", i);
        }

        Assert.Same(first, StainHandler.GetOldestStain());
        StainHandler.Leave("earth", 20, 0);
        Assert.Equal((20, StainHandler.MaxCount), (first.Object.Position.X, StainHandler.TotalCount));

        // The oldest mark is replaced even if it is of another kind.
        StainHandler.Leave("ice", 30, 0);
        Assert.Equal(StainHandler.MaxCount, StainHandler.TotalCount);
    }

    [Theory]
    [InlineData(0.3, false)]
    [InlineData(0.6, true)]
    public void What_follows_a_beat_later_never_shows_where_its_object_is_gone_by_then(double seconds, bool isShown)
    {
        var effect = new SceneObject("effect");
        var blow = stage.Game.Scene.Root.Add(new SceneObject("blow")
        {
            Children = [effect],
            Components = [new EffectAppearDelay { Effect = effect, TimeAppearDelay = 0.5f }],
        });
        Assert.False(effect.Active);
        stage.Seconds(seconds);
        blow.Active = false;
        stage.Seconds(1);
        Assert.Equal(isShown, effect.Active);
    }

    [Fact]
    public void Flipped_particles_fly_to_the_other_side_until_they_go()
    {
        var swarm = new SceneObject("swarm") { Position = new Vector2(2, -1) };
        var flipper = new ParticleFlipper { ParticleSystemTransform = swarm };
        var blow = stage.Game.Scene.Root.Add(new SceneObject("blow") { Children = [swarm], Components = [flipper] });
        flipper.SetFlip(true);
        Assert.Equal((new Vector2(-2, -1), new Vector2(-1, 1)), (swarm.Position, swarm.Scale));
        blow.Active = false;
        Assert.Equal((new Vector2(2, -1), Vector2.One), (swarm.Position, swarm.Scale));
    }

    [Fact]
    public void What_must_stay_upright_does_so_however_its_parent_turns()
    {
        var flame = new SceneObject("flame") { Components = [new PermanentRotation()] };
        var coal = stage.Game.Scene.Root.Add(new SceneObject("coal") { Children = [flame], Rotation = 140 });
        stage.Seconds(0.1);
        Assert.Equal(-coal.Rotation, flame.Rotation);
    }

    private static StainHandler Mark(string kind, float at)
    {
        StainHandler.Leave(kind, at, 0);
        return SingleBehaviour.Of<PoolService>().Object.Scene!.Root.Children
            .Select(static thing => thing.Get<StainHandler>())
            .Last(stain => stain is { IsEnabled: true } && stain.Object.Position.X == at)!;
    }
}
