/*
 * Checks how the camera follows targets, zooms and shakes, by running frames in a test host and
 * reading the camera or the world-to-canvas conversion. Gradual moves are tested twice: soon after
 * the start, when the value must lie on its way, and much later, when it must have arrived.
 * SnapToTargets skips the way where only the goal matters.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class CameraTests
{
    [Fact]
    public void Camera_follows_the_weighted_mean_of_its_targets_within_limits()
    {
        using var host = new TestHost();
        var camera = host.Game.World.Camera;
        var hero = host.Root.Add(new SceneObject { Position = new Vector2(8, 0) });
        var boss = host.Root.Add(new SceneObject { Position = new Vector2(16, -3) });
        camera.Follow(hero);
        host.RunFrames(5);
        Assert.InRange(camera.X, 0.5f, 7);
        host.RunFrames(120);
        Assert.Equal(8, camera.X, 0.01f);

        // The old target fades out while the new one fades in over the same half second, so the
        // camera glides from 8 towards 16 instead of jumping.
        camera.RemoveTargets(0.5f);
        camera.Follow(boss, 1, 0.5f);
        host.RunFrames(10);
        Assert.InRange(camera.X, 8, 12);
        host.RunFrames(120);
        Assert.Equal(16, camera.X, 0.01f);

        camera.Follow(hero, 3);
        camera.SnapToTargets();
        // The hero at 8 weighs 3 and the boss at 16 weighs 1: (3 * 8 + 16) / 4 = 10.
        Assert.Equal(10, camera.X, 0.001f);
        camera.LookAhead = 0.5f;
        camera.SnapToTargets();
        // LookAhead is a share of half the view: 0.5 * 540 = 270 canvas units, divided by UnitSize
        // to get world units.
        Assert.Equal(10 + (270 / camera.UnitSize), camera.X, 0.001f);

        var halfView = 540 / camera.UnitSize;
        camera.Limits = (0, 12);
        camera.SnapToTargets();
        // The limits apply to the edges of the view, so its centre stops half a view before 12.
        Assert.Equal(12 - halfView, camera.X, 0.001f);
        hero.Active = boss.Active = false;
        // With no active target left, the camera keeps its place.
        host.RunFrames(5);
        Assert.Equal(12 - halfView, camera.X, 0.001f);
    }

    [Fact]
    public void Zoom_keeps_the_ground_on_its_line()
    {
        using var host = new TestHost();
        var world = host.Game.World;
        var point = new Vector2(3, -2);
        Assert.Equal(0, Vector2.Distance(point, world.FromCanvas(world.ToCanvas(point))), 0.001f);
        Assert.Equal(Canvas.Height / 17 * 1.3f, world.ToCanvas(Vector2.UnitX).X - world.ToCanvas(Vector2.Zero).X, 0.01f);

        world.Camera.ZoomTo(13, 0.5f);
        host.RunFrames(60);
        Assert.Equal(13, world.Camera.Size);
        Assert.Equal(1308, world.ToCanvas(Vector2.Zero).Y, 0.01f);

        // With the game clock stopped, the reframing must still run to its end.
        host.Game.Clock.Scale = 0;
        world.Camera.Reframe(800, 1, 0.25f);
        host.RunFrames(30);
        Assert.Equal(800, world.ToCanvas(Vector2.Zero).Y, 0.01f);
    }

    [Fact]
    public void Camera_shakes_fade_out_by_themselves_or_after_StopShake()
    {
        using var host = new TestHost();
        var world = host.Game.World;
        var restingView = world.Camera.View;
        Assert.InRange(MeasureShake(20), 0, 0);

        world.Camera.Shake(CameraShake.Slam);
        Assert.InRange(MeasureShake(30), 5, 60);
        Assert.Equal(0, MeasureShake(5));

        world.Camera.StartShake(CameraShake.Rumble);
        // These 200 frames only let time pass: a started shake, unlike a single one, must still be
        // going afterwards.
        MeasureShake(200);
        Assert.InRange(MeasureShake(20), 3, 60);
        world.Camera.StopShake(0.3f);
        MeasureShake(20);
        Assert.Equal(0, MeasureShake(5));

        // Returns the largest distance from the resting view over the given frames. It advances
        // the host, so each call also moves time on for the next one.
        float MeasureShake(int frames)
        {
            var largestOffset = 0f;
            for (var i = 0; i < frames; i++)
            {
                host.RunFrames(1);
                largestOffset = MathF.Max(largestOffset, (world.Camera.View.Translation - restingView.Translation).Length());
            }

            return largestOffset;
        }
    }
}
