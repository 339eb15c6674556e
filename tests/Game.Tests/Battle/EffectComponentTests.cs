using Gameplay;
using global::Utils;
using Pool;

namespace Game.Tests.Battle;

public sealed class EffectComponentTests : IDisposable
{
    private readonly TestHost host = new();

    public EffectComponentTests() => host.Game.Templates.Register(GameplayConstant.STAIN_NAME, StainHandler.Build);

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_stain_fades_out_and_is_reused()
    {
        var stain = LeaveStain("fire", 1);
        host.RunSeconds(1.5);
        Assert.InRange(stain.GetSprite().Alpha, 0.45f, 0.55f);
        host.RunSeconds(1.6);
        Assert.Equal((false, 0), (stain.Object.Active, StainHandler.TotalCount));

        Assert.Same(stain, LeaveStain("fire", 5));
        Assert.Equal((1, 5), (stain.GetSprite().Alpha, stain.Object.Position.X));
    }

    [Fact]
    public void Changing_the_fade_time_keeps_the_elapsed_time()
    {
        var stain = LeaveStain("ice", 0);
        host.RunSeconds(2);
        stain.SetFadeTime(5);
        Assert.Equal(3, stain.GetRemainTime(), 0.1f);
    }

    [Fact]
    public void The_eleventh_stain_replaces_the_oldest()
    {
        var oldest = LeaveStain("earth", 0);
        for (var i = 1; i < StainHandler.MaxCount; i++)
        {
            host.RunSeconds(0.1);
            LeaveStain(i % 2 == 0 ? "earth" : "fire", i);
        }

        Assert.Same(oldest, StainHandler.GetOldestStain());
        StainHandler.Spawn("earth", 20, 0);
        Assert.Equal((20, StainHandler.MaxCount), (oldest.Object.Position.X, StainHandler.TotalCount));

        // The oldest stain is replaced even if it is of another kind.
        StainHandler.Spawn("ice", 30, 0);
        Assert.Equal(StainHandler.MaxCount, StainHandler.TotalCount);
    }

    [Theory]
    [InlineData(0.3, false)]
    [InlineData(0.6, true)]
    public void A_delayed_effect_is_not_shown_if_its_object_is_deactivated_before(double seconds, bool isShown)
    {
        var effect = new SceneObject("effect");
        var parent = host.Game.Scene.Root.Add(new SceneObject("parent")
        {
            Children = [effect],
            Components = [new EffectAppearDelay { Effect = effect, TimeAppearDelay = 0.5f }],
        });
        Assert.False(effect.Active);
        host.RunSeconds(seconds);
        parent.Active = false;
        host.RunSeconds(1);
        Assert.Equal(isShown, effect.Active);
    }

    [Fact]
    public void TweenReset_shows_a_hidden_node_and_its_animation_from_the_beginning()
    {
        var child = new Box { Active = false };
        var parent = host.Game.Interface.Add(new Box
        {
            Children = [child],
            Components = [new TweenReset(child, static node => node.Animate().ScaleTo(2, 1).ScaleTo(1, 1).Loop())],
        });
        host.RunSeconds(1);
        Assert.InRange(child.Scale.X, 1.9f, 2);

        parent.Active = false;
        parent.Get<TweenReset>()!.Reset();
        host.RunFrames(1);
        parent.Active = true;
        host.RunSeconds(0.1);
        Assert.InRange(child.Scale.X, 1, 1.2f);
    }

    [Fact]
    public void Flipped_particles_are_mirrored_until_their_deactivation()
    {
        var particles = new SceneObject("particles") { Position = new Vector2(2, -1) };
        var flipper = new ParticleFlipper { ParticleSystemTransform = particles };
        var parent = host.Game.Scene.Root.Add(new SceneObject("parent") { Children = [particles], Components = [flipper] });
        flipper.SetFlip(true);
        Assert.Equal((new Vector2(-2, -1), new Vector2(-1, 1)), (particles.Position, particles.Scale));
        parent.Active = false;
        Assert.Equal((new Vector2(2, -1), Vector2.One), (particles.Position, particles.Scale));
    }

    [Fact]
    public void Permanent_rotation_compensates_the_rotation_of_the_parent()
    {
        var child = new SceneObject("child") { Components = [new PermanentRotation()] };
        var parent = host.Game.Scene.Root.Add(new SceneObject("parent") { Children = [child], Rotation = 140 });
        host.RunSeconds(0.1);
        Assert.Equal(-parent.Rotation, child.Rotation);
    }

    private static StainHandler LeaveStain(string kind, float x)
    {
        StainHandler.Spawn(kind, x, 0);
        return SingleBehaviour.Of<PoolService>().Object.Scene!.Root.Children
            .Select(static sceneObject => sceneObject.Get<StainHandler>())
            .Last(stain => stain is { IsEnabled: true } && stain.Object.Position.X == x)!;
    }
}
