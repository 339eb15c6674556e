/*
 * Checks how the world orders, skips, clips, releases and places what it draws. AddVisual puts a
 * RecordingVisual into the scene, which notes its name in the host's calls and its position
 * whenever it is drawn, so tests can compare the order of names or the places with what they
 * expect. Where colours matter, the tests read pixels of the drawn picture instead. The scenery
 * tests draw a small SVG text passed to the host under the name "land".
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class WorldTests
{
    [Fact]
    public void Visuals_are_sorted_by_layer_then_depth_then_order()
    {
        using var host = new TestHost(draws: true);
        // The visuals are added in a mixed order, so that the order of adding cannot yield the
        // right result by chance.
        AddVisual(host, "label", WorldLayer.Labels, depth: -5);
        AddVisual(host, "front", depth: 1);
        AddVisual(host, "shadow", WorldLayer.Shadows, depth: 3);
        AddVisual(host, "back", depth: -1);
        AddVisual(host, "glow", depth: -1).Order = 2;
        AddVisual(host, "behind", depth: -1).Order = -1;
        var movingVisual = AddVisual(host, "moving");

        host.Draw();
        // The layer outranks the depth: "shadow" comes first despite depth 3 and "label" last
        // despite -5. The three at depth -1 follow their Order of -1, 0 and 2, and "moving" has
        // depth 0.
        Assert.Equal("shadow behind back glow moving front label", host.TakeCalls());
        // A change of depth between two draws must be noticed: 2 now lies behind the 1 of "front"
        // in the sequence.
        movingVisual.Object.Depth = 2;
        host.Draw();
        Assert.Equal("shadow behind back glow front moving label", host.TakeCalls());
    }

    [Fact]
    public void Invisible_visuals_are_skipped_and_a_failing_one_does_not_affect_others()
    {
        using var host = new TestHost(draws: true);
        // At x = 20 it lies outside the view. The next three are hidden by alpha, by inactivity
        // and by destruction.
        AddVisual(host, "far", x: 20);
        AddVisual(host, "faded").Alpha = 0;
        AddVisual(host, "off").Object.Active = false;
        AddVisual(host, "gone").Object.Destroy();
        AddVisual(host, "bad").OnDraw = painter =>
        {
            // The pushed matrix is never popped because of the exception. If it leaked, "good"
            // would be drawn nine times too large and its position below would be wrong.
            painter.Push(Matrix3x2.CreateScale(9));
            throw new InvalidOperationException("a fault");
        };
        var goodVisual = AddVisual(host, "good", x: 1);

        host.Draw();
        // "bad" appears because a visual records its name before it runs OnDraw.
        Assert.Equal("bad good", host.TakeCalls());
        Assert.Single(host.TakeErrors());
        var scale = host.Game.Canvas.Scale;
        Assert.Equal(host.Game.World.ToCanvas(goodVisual.Object) * scale, goodVisual.Position);
    }

    [Fact]
    public void ClipRight_clips_visuals_but_not_the_scenery()
    {
        using var host = new TestHost(
            draws: true, ("land", """<g data-parallax="1"><rect width="1080" height="960" fill="#FF0000"/></g>"""));
        host.Root.Add(new Scenery()).Show("land");
        AddVisual(host, "thrown").OnDraw = static painter => painter.Fill(new SKRect(-90, -90, 90, 90), SKColors.Blue);
        host.Game.World.ClipRight = 1500;

        using var picture = host.Draw(192, 96);
        // ClipRight is in canvas units. Subtracting the left edge of the visible area and
        // multiplying by the scale gives the pixel column.
        var clipX = (int)((host.Game.World.ClipRight - host.Game.Canvas.VisibleArea.Left) * host.Game.Canvas.Scale);
        // Two pixels to each side keep clear of a blended edge. Left of it the blue visual covers
        // the land, and right of it the red land remains.
        Assert.Equal((SKColors.Blue, SKColors.Red), (picture.GetPixel(clipX - 2, 60), picture.GetPixel(clipX + 2, 60)));
    }

    [Fact]
    public void Destroyed_visuals_are_released_even_if_nothing_is_drawn()
    {
        using var host = new TestHost(draws: true);
        // The visuals are created in a separate method that returns only a weak reference, so no
        // local variable here keeps them alive. Up to 100 may remain, which leaves room for
        // references that are dropped with a delay.
        WeakReference[] references = [.. Enumerable.Range(0, 1000).Select(_ => ShowAndDestroy(host))];
        GC.Collect();
        Assert.InRange(references.Count(static reference => reference.IsAlive), 0, 100);

        static WeakReference ShowAndDestroy(TestHost host)
        {
            var visual = AddVisual(host, "passing");
            host.RunFrames(1);
            visual.Object.Destroy();
            return new WeakReference(visual);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Objects_that_physics_moves_are_drawn_at_an_even_speed(float speed)
    {
        using var host = new TestHost(draws: true);
        host.Game.Clock.Scale = speed;
        var runner = AddVisual(host, "runner");
        runner.Object.Add(new Mover(5));
        // The first frames are left out, so that only steady motion is measured.
        host.RunFrames(20);

        var positions = new List<float>();
        for (var i = 0; i < 30; i++)
        {
            host.RunFrames(1);
            host.Draw();
            // Recorded positions are in pixels. Dividing by the canvas scale gives canvas units,
            // and by UnitSize world units.
            positions.Add(runner.Position.X / host.Game.Canvas.Scale / host.Game.World.Camera.UnitSize);
        }

        // At speed 2 each frame must show a step of 5 * 2 times the frame length, without a frame
        // that stands still or jumps.
        var expectedStep = 5 * speed * (float)Game.FixedFrameSeconds;
        Assert.All(positions.Zip(positions.Skip(1)), pair => Assert.Equal(expectedStep, pair.Second - pair.First, 0.001f));
    }

    [Theory]
    [InlineData(54, 96)]
    [InlineData(300, 96)]
    [InlineData(40, 130)]
    public void Scenery_fills_the_window_without_seams(int width, int height)
    {
        // The three layers move at different rates and have one plain colour each, so a gap or a
        // wrong layer shows as a wrong pixel.
        const string drawing = """
            <g data-parallax="0" data-beyond="#0000FF"><rect width="1080" height="960" fill="#0000FF"/></g>
            <g data-parallax="0.5"><rect y="500" width="1080" height="460" fill="#00FF00"/></g>
            <g data-parallax="1" data-beyond="#FF0000"><rect y="800" width="1080" height="160" fill="#FF0000"/></g>
            """;
        using var host = new TestHost(draws: true, ("land", drawing));
        host.Root.Add(new Scenery()).Show("land");
        var hero = host.Root.Add(new SceneObject());
        var camera = host.Game.World.Camera;
        camera.Follow(hero);
        for (var i = 0; i < 40; i++)
        {
            // The hero goes from -120 to about 165 in steps that are not whole, while the view
            // size cycles from 8.5 to 12.5. This tries many fractional offsets at which tiles
            // could part.
            hero.Position = new Vector2((i * 7.3f) - 120, 0);
            camera.Size = 8.5f + (i % 5);
            camera.SnapToTargets();
            using var picture = host.Draw(width, height);
            // The vertical offset of the canvas in the window plus the scaled ground line gives
            // the pixel row where the ground begins.
            var groundY = host.Game.Canvas.ToPixels.M32 + (camera.GroundLine * host.Game.Canvas.Scale);
            AssertColor(picture, 1, SKColors.Blue);
            AssertColor(picture, (int)groundY - 4, SKColors.Lime);
            AssertColor(picture, (int)groundY + 2, SKColors.Red);
            // The bottom row may lie below the drawing, where the data-beyond colour has to
            // continue it.
            AssertColor(picture, height - 1, SKColors.Red);
        }

        // Compares the whole row, since a seam may be a single column wide.
        static void AssertColor(SKBitmap picture, int row, SKColor color)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                Assert.Equal(color, picture.GetPixel(x, row));
            }
        }
    }

    private static RecordingVisual AddVisual(TestHost host, string name, WorldLayer layer = WorldLayer.Actors, float x = 0, float depth = 0)
    {
        var visual = new RecordingVisual(() => host.Calls.Add(name)) { Layer = layer };
        host.Root.Add(new SceneObject(name) { Position = new Vector2(x, 0), Depth = depth, Components = [visual] });
        return visual;
    }

    private sealed class RecordingVisual(Action onDrawn) : Visual
    {
        public Vector2 Position { get; private set; }

        public Action<Painter>? OnDraw { get; set; }

        public override void Draw(Painter painter)
        {
            // Read before OnDraw runs, because that may push another matrix.
            Position = painter.Matrix.Translation;
            onDrawn();
            OnDraw?.Invoke(painter);
        }
    }
}
