using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class WorldTests
{
    [Fact]
    public void Visuals_are_sorted_by_layer_then_depth_then_order()
    {
        using var stage = new Stage(draws: true);
        Show(stage, "label", WorldLayer.Labels, depth: -5);
        Show(stage, "front", depth: 1);
        Show(stage, "shadow", WorldLayer.Shadows, depth: 3);
        Show(stage, "back", depth: -1);
        Show(stage, "glow", depth: -1).Order = 2;
        Show(stage, "behind", depth: -1).Order = -1;
        var moving = Show(stage, "moving");

        stage.Draw();
        Assert.Equal("shadow behind back glow moving front label", stage.Take());
        moving.Object.Depth = 2;
        stage.Draw();
        Assert.Equal("shadow behind back glow front moving label", stage.Take());
    }

    [Fact]
    public void Invisible_visuals_are_skipped_and_a_failing_one_does_not_affect_others()
    {
        using var stage = new Stage(draws: true);
        Show(stage, "far", x: 20);
        Show(stage, "faded").Alpha = 0;
        Show(stage, "off").Object.Active = false;
        Show(stage, "gone").Object.Destroy();
        Show(stage, "bad").OnDraw = painter =>
        {
            painter.Push(Matrix3x2.CreateScale(9));
            throw new InvalidOperationException("a fault");
        };
        var good = Show(stage, "good", x: 1);

        stage.Draw();
        Assert.Equal("bad good", stage.Take());
        Assert.Single(stage.TakeErrors());
        var scale = stage.Game.Canvas.Scale;
        Assert.Equal(stage.Game.World.ToCanvas(good.Object) * scale, good.Position);
    }

    [Fact]
    public void ClipRight_clips_visuals_but_not_the_scenery()
    {
        using var stage = new Stage(draws: true, ("land", """<g data-parallax="1"><rect width="1080" height="960" fill="#FF0000"/></g>"""));
        stage.Root.Add(new Scenery()).Show("land");
        Show(stage, "thrown").OnDraw = static painter => painter.Fill(new SKRect(-90, -90, 90, 90), SKColors.Blue);
        stage.Game.World.ClipRight = 1500;

        using var picture = stage.Draw(192, 96);
        var end = (int)((stage.Game.World.ClipRight - stage.Game.Canvas.Visible.Left) * stage.Game.Canvas.Scale);
        Assert.Equal((SKColors.Blue, SKColors.Red), (picture.GetPixel(end - 2, 60), picture.GetPixel(end + 2, 60)));
    }

    [Fact]
    public void Destroyed_visuals_are_released_even_if_nothing_is_drawn()
    {
        using var stage = new Stage(draws: true);
        WeakReference[] references = [.. Enumerable.Range(0, 1000).Select(_ => ShowAndDestroy(stage))];
        GC.Collect();
        Assert.InRange(references.Count(static reference => reference.IsAlive), 0, 100);

        static WeakReference ShowAndDestroy(Stage stage)
        {
            var visual = Show(stage, "passing");
            stage.Frames(1);
            visual.Object.Destroy();
            return new WeakReference(visual);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Objects_that_physics_moves_are_drawn_at_an_even_speed(float speed)
    {
        using var stage = new Stage(draws: true);
        stage.Game.Clock.Scale = speed;
        var runner = Show(stage, "runner");
        runner.Object.Add(new Mover(5));
        stage.Frames(20);

        var positions = new List<float>();
        for (var i = 0; i < 30; i++)
        {
            stage.Frames(1);
            stage.Draw();
            positions.Add(runner.Position.X / stage.Game.Canvas.Scale / stage.Game.World.Camera.UnitSize);
        }

        var expected = 5 * speed * (float)Game.FixedFrameSeconds;
        Assert.All(positions.Zip(positions.Skip(1)), pair => Assert.Equal(expected, pair.Second - pair.First, 0.001f));
    }

    [Theory]
    [InlineData(54, 96)]
    [InlineData(300, 96)]
    [InlineData(40, 130)]
    public void Scenery_fills_the_window_without_seams(int width, int height)
    {
        const string drawing = """
            <g data-parallax="0" data-beyond="#0000FF"><rect width="1080" height="960" fill="#0000FF"/></g>
            <g data-parallax="0.5"><rect y="500" width="1080" height="460" fill="#00FF00"/></g>
            <g data-parallax="1" data-beyond="#FF0000"><rect y="800" width="1080" height="160" fill="#FF0000"/></g>
            """;
        using var stage = new Stage(draws: true, ("land", drawing));
        stage.Root.Add(new Scenery()).Show("land");
        var hero = stage.Root.Add(new SceneObject());
        var camera = stage.Game.World.Camera;
        camera.Follow(hero);
        for (var i = 0; i < 40; i++)
        {
            hero.Position = new Vector2((i * 7.3f) - 120, 0);
            camera.Size = 8.5f + (i % 5);
            camera.SnapToTargets();
            using var picture = stage.Draw(width, height);
            var ground = stage.Game.Canvas.ToPixels.M32 + (camera.GroundLine * stage.Game.Canvas.Scale);
            Check(picture, 1, SKColors.Blue);
            Check(picture, (int)ground - 4, SKColors.Lime);
            Check(picture, (int)ground + 2, SKColors.Red);
            Check(picture, height - 1, SKColors.Red);
        }

        static void Check(SKBitmap picture, int row, SKColor color)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                Assert.Equal(color, picture.GetPixel(x, row));
            }
        }
    }

    private static RecordingVisual Show(Stage stage, string name, WorldLayer layer = WorldLayer.Actors, float x = 0, float depth = 0)
    {
        var visual = new RecordingVisual(() => stage.Done.Add(name)) { Layer = layer };
        stage.Root.Add(new SceneObject(name) { Position = new Vector2(x, 0), Depth = depth, Components = [visual] });
        return visual;
    }

    private sealed class RecordingVisual(Action drawn) : Visual
    {
        public Vector2 Position { get; private set; }

        public Action<Painter>? OnDraw { get; set; }

        public override void Draw(Painter painter)
        {
            Position = painter.Matrix.Translation;
            drawn();
            OnDraw?.Invoke(painter);
        }
    }
}
