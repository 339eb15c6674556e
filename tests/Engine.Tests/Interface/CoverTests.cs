using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class CoverTests : IDisposable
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
    public void Only_what_can_be_seen_is_drawn(string state, string expected)
    {
        var drawn = new List<string>();
        var night = new WindowArea
        {
            Fill = SKColors.Navy.WithAlpha((byte)(state == "faint" ? 254 : 255)),
            Visible = state != "hidden",
            Corner = state == "round" ? 40 : 0,
        };
        var window = new Box
        {
            Alpha = state == "fading" ? 0.9f : 1,
            Scale = new Vector2(state == "growing" ? 0.9f : 1),
            Children = [new Told("below", drawn), night, new Told("above", drawn)],
        };
        using var host = new PictureHost(options, game =>
        {
            game.Scene.Root.Add(new SceneObject { Components = [new ToldVisual(_ => drawn.Add("world"))] });
            game.Interface.Add(new Box { Children = [new Box { Children = [window] }] });
        }, 701, 1503);
        host.Frames();

        // What is covered is found anew in each frame: nothing of the first one may count in the second.
        host.Draw().Dispose();
        drawn.Clear();
        host.Draw().Dispose();

        Assert.Equal(expected, string.Join(" ", drawn));
    }

    [Fact]
    public void What_fills_the_window_covers_it_in_every_shape_and_beside_the_middle()
    {
        using var host = new PictureHost(options, static game => game.Interface.Add(new WindowArea { Fill = SKColors.Navy }));
        var canvas = host.Game.Canvas;
        for (var side = 600; side < 2000; side += 67)
        {
            foreach (var (width, height, aside) in ((int, int, float)[])[(side, 1030, 0), (side, 1030, 123.4f), (331, side, 0)])
            {
                canvas.Fit(width, height);
                canvas.LeftOffset = aside;
                Assert.True(host.Game.Interface.UpdateCover(), $"{width} x {height}, {aside} aside: {canvas.Visible}");
            }
        }
    }

    [Theory]
    [InlineData(1, 1, 1201)]
    [InlineData(0.9f, 1, 1920)]
    [InlineData(1, 0.9f, 1920)]
    public void The_world_is_not_drawn_below_what_reaches_from_edge_to_edge(float alpha, float scale, int expected)
    {
        SKRectI drawn = default;
        using var host = new PictureHost(options, game =>
        {
            game.Scene.Root.Add(new SceneObject { Components = [new ToldVisual(painter => drawn = painter.Canvas.DeviceClipBounds)] });
            game.Interface.Add(new Box
            {
                Alpha = alpha,
                Scale = new Vector2(scale),
                Children = [new WindowArea { TopEdge = 1200, Fill = SKColors.Navy }],
            });
        }, 1080, 1920);
        host.Frames();
        host.Draw().Dispose();
        host.Draw().Dispose();

        Assert.Equal(expected, drawn.Bottom);
    }

    // Slightly transparent scenery is drawn as a whole, in nearly the same colours. The parts must look like it.
    [Theory]
    [InlineData(135, 240)]
    [InlineData(250, 1000)]
    [InlineData(300, 200)]
    public void Only_what_nobody_sees_is_left_out_of_a_land(int width, int height)
    {
        var land = new Scenery();
        using var host = new PictureHost(options, game => game.Scene.Root.Add(new SceneObject { Components = [land] }), width, height);
        foreach (var key in host.Game.Pictures.Keys.Where(static key => key.StartsWith("backgrounds/", StringComparison.Ordinal)))
        {
            land.Show(key);
            foreach (var (ground, size) in ((float, float)[])[(1308, 1.3f), (560, 0.84f), (-100, 1)])
            {
                host.Game.World.Camera.Reframe(ground, size, 0);
                host.Frames(2);
                land.Alpha = 1;
                using var part = SKBitmap.FromImage(host.Draw());
                land.Alpha = 0.999f;
                using var whole = SKBitmap.FromImage(host.Draw());
                var difference = part.Bytes.Zip(whole.Bytes, static (one, other) => Math.Abs(one - other)).Max();
                Assert.True(difference < 5, $"{key} on {ground} differs by {difference}");
            }
        }
    }

    private sealed class Told(string name, List<string> drawn) : Node
    {
        protected override void Paint(Painter painter) => drawn.Add(name);
    }

    private sealed class ToldVisual(Action<Painter> draw) : Visual
    {
        public override void Draw(Painter painter) => draw(painter);
    }
}
