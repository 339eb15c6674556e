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
            game.Scene.Root.Add(new SceneObject { Components = [new ToldVisual(drawn)] });
            game.Interface.Add(new Box { Children = [new Box { Children = [window] }] });
        }, 701, 1503);
        host.Frames();

        // What was drawn the first time must not be taken for the second.
        host.Draw().Dispose();
        drawn.Clear();
        host.Draw().Dispose();

        Assert.Equal(expected, string.Join(" ", drawn));
    }

    private sealed class Told(string name, List<string> drawn) : Node
    {
        protected override void Paint(Painter painter) => drawn.Add(name);
    }

    private sealed class ToldVisual(List<string> drawn) : Visual
    {
        public override void Draw(Painter painter) => drawn.Add("world");
    }
}
