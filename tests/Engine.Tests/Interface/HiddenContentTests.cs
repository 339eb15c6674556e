using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class HiddenContentTests : IDisposable
{
    private readonly GameOptions options = new()
    {
        DataFolder = Directory.CreateTempSubdirectory("cover").FullName,
        ContentFolder = ContentFolder.Find(),
    };

    public void Dispose() => Directory.Delete(options.DataFolder, true);

    [Theory]
    [InlineData("closed", "above")]
    [InlineData("faint", "world below above")]
    [InlineData("fading", "world below above")]
    [InlineData("growing", "world below above")]
    [InlineData("hidden", "world below above")]
    [InlineData("round", "world below above")]
    public void Nodes_and_world_behind_an_opaque_node_are_not_drawn(string state, string expected)
    {
        var drawnNames = new List<string>();
        var coveringArea = new WindowArea
        {
            Fill = SKColors.Navy.WithAlpha((byte)(state == "faint" ? 254 : 255)),
            Visible = state != "hidden",
            CornerRadius = state == "round" ? 40 : 0,
        };
        var view = new Box
        {
            Alpha = state == "fading" ? 0.9f : 1,
            Scale = new Vector2(state == "growing" ? 0.9f : 1),
            Children = [new RecordingNode("below", drawnNames), coveringArea, new RecordingNode("above", drawnNames)],
        };
        using var host = new PictureHost(options, game =>
        {
            game.Scene.Root.Add(new SceneObject { Components = [new RecordingVisual(_ => drawnNames.Add("world"))] });
            game.Interface.Add(new Box { Children = [new Box { Children = [view] }] });
        }, 701, 1503);
        host.RunFrames();

        // Draws twice: which nodes are hidden is determined anew for each frame, and must not depend on the previous one.
        host.Draw().Dispose();
        drawnNames.Clear();
        host.Draw().Dispose();

        Assert.Equal(expected, string.Join(" ", drawnNames));
    }

    [Fact]
    public void WindowArea_covers_windows_of_every_size_and_canvas_offset()
    {
        using var host = new PictureHost(options, static game => game.Interface.Add(new WindowArea { Fill = SKColors.Navy }));
        var canvas = host.Game.Canvas;
        for (var length = 600; length < 2000; length += 67)
        {
            foreach (var (width, height, offset) in ((int, int, float)[])[(length, 1030, 0), (length, 1030, 123.4f), (331, length, 0)])
            {
                canvas.Fit(width, height);
                canvas.LeftOffset = offset;
                Assert.True(host.Game.Interface.UpdateCover(), $"{width} x {height} with an offset of {offset}: {canvas.VisibleArea}");
            }
        }
    }

    [Theory]
    [InlineData(1, 1, 1201)]
    [InlineData(0.9f, 1, 1920)]
    [InlineData(1, 0.9f, 1920)]
    public void World_is_clipped_above_an_opaque_node_of_full_width(float alpha, float scale, int expected)
    {
        SKRectI drawn = default;
        using var host = new PictureHost(options, game =>
        {
            game.Scene.Root.Add(new SceneObject { Components = [new RecordingVisual(painter => drawn = painter.Canvas.DeviceClipBounds)] });
            game.Interface.Add(new Box
            {
                Alpha = alpha,
                Scale = new Vector2(scale),
                Children = [new WindowArea { TopEdge = 1200, Fill = SKColors.Navy }],
            });
        }, 1080, 1920);
        host.RunFrames();
        host.Draw().Dispose();
        host.Draw().Dispose();

        Assert.Equal(expected, drawn.Bottom);
    }

    // Scenery that is slightly transparent is drawn completely, and in nearly the same colours as opaque scenery, of
    // which hidden rows are left out.
    [Theory]
    [InlineData(135, 240)]
    [InlineData(250, 1000)]
    [InlineData(300, 200)]
    public void Scenery_looks_the_same_without_its_hidden_rows(int width, int height)
    {
        var scenery = new Scenery();
        using var host = new PictureHost(options, game => game.Scene.Root.Add(new SceneObject { Components = [scenery] }), width, height);
        foreach (var key in host.Game.Pictures.Keys.Where(static key => key.StartsWith("backgrounds/", StringComparison.Ordinal)))
        {
            scenery.Show(key);
            foreach (var (ground, magnification) in ((float, float)[])[(1308, 1.3f), (560, 0.84f), (-100, 1)])
            {
                host.Game.World.Camera.Reframe(ground, magnification, 0);
                host.RunFrames(2);
                scenery.Alpha = 1;
                using var withCulling = SKBitmap.FromImage(host.Draw());
                scenery.Alpha = 0.999f;
                using var withoutCulling = SKBitmap.FromImage(host.Draw());
                var largestDifference = withCulling.Bytes.Zip(withoutCulling.Bytes, static (one, other) => Math.Abs(one - other)).Max();
                Assert.True(largestDifference < 5, $"{key} on {ground} differs by {largestDifference}");
            }
        }
    }

    private sealed class RecordingNode(string name, List<string> drawn) : Node
    {
        protected override void Paint(Painter painter) => drawn.Add(name);
    }

    private sealed class RecordingVisual(Action<Painter> draw) : Visual
    {
        public override void Draw(Painter painter) => draw(painter);
    }
}
