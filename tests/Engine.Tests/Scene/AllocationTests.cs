/*
 * Checks that updating, stepping and drawing a busy scene allocates no managed memory once it has
 * warmed up. Forty moving, colliding and animated walkers and one blinking object run through the
 * same local frame loop twice, and only the second run is measured.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class AllocationTests
{
    [Fact]
    public void Frames_of_a_running_scene_allocate_nothing()
    {
        using var host = new TestHost(draws: true);
        using var bitmap = new SKBitmap(54, 96);
        using var canvas = new SKCanvas(bitmap);
        var painter = new Painter(host.Game.Pictures);

        host.Game.World.Camera.StartShake(CameraShake.Rumble);
        for (var i = 0; i < 40; i++)
        {
            var walker = host.Root.Add(new SceneObject { Position = new Vector2(i % 10, 0), Depth = i % 3 });
            walker.Add(new Walker(i));
            walker.Add(new Dot());
            walker.Add(new BoxCollider { Size = Vector2.One });
            walker.Animate().ScaleTo(1.2f, 0.1f, Ease.Out).ScaleTo(1, 0.2f).Delay(0.1f).Loop();
            host.Game.World.Camera.Follow(walker);
        }

        var blinkingObject = host.Root.Add(new SceneObject { Components = [new Walker(0), new CircleCollider { Radius = 5 }] });
        // Lets one-time work, such as first calls and growing buffers, happen before the
        // measurement.
        RunFrames(600);
        // Counts this thread only, so allocations on other threads don't disturb the result.
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        RunFrames(300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocatedBefore);

        void RunFrames(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // On for four frames and off for three, so enabling, disabling and contact changes
                // are measured too.
                blinkingObject.Active = i % 7 < 4;
                // Frame times go through 0, 0.01 and 0.02, which includes frames in which no time
                // passes.
                host.Game.RunFrame(i % 3 * 0.01);
                painter.Begin(canvas, null, 0.05f);
                host.Game.World.Draw(painter);
                painter.End();
            }
        }
    }

    private sealed class Dot : Visual
    {
        public override void Draw(Painter painter) => painter.Fill(new SKRect(-1, -1, 1, 1), SKColors.Red);
    }

    private sealed class Walker(int number) : Component, IUpdate, IPhysicsStep, IContactStay
    {
        /// <summary>
        /// Kept in a field and capturing nothing, so that each Enabled call can pass it on without
        /// creating a delegate.
        /// </summary>
        private readonly Action callback = static () => { };
        private float time;

        public void Update() => Object.Scale = new Vector2(MathF.Cos(time));

        public void PhysicsStep()
        {
            time += Clock.Delta;
            // Swings between 0 and 10, with the number as phase, so walkers keep meeting and
            // parting.
            Object.Position = new Vector2(5 + (5 * MathF.Sin((time / 3) + number)), 0);
        }

        public void ContactStay(Collider own, Collider other) => time += 0.01f;

        protected override void Enabled() => After(0.05, callback);
    }
}
