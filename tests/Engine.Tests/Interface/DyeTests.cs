using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class DyeTests : IDisposable
{
    private readonly GameOptions options = new()
    {
        DataFolder = Directory.CreateTempSubdirectory("dye").FullName,
        ContentFolder = ContentFolder.Find(),
    };

    public void Dispose() => Directory.Delete(options.DataFolder, true);

    [Fact]
    public void A_background_has_the_colours_of_the_nearest_that_holds_it()
    {
        Node[] rows = [.. Enumerable.Range(0, 3).Select(static _ => new Box { Size = 200, Background = "ui/row" })];
        using var host = new PictureHost(options, game => game.Interface.Add(new Column
        {
            Children =
            [
                rows[0],
                new Column
                {
                    Dye = "dusk>dusk_leaf",
                    Children = [new Box { Children = [rows[1]] }, new Box { Dye = "dusk>dusk_gold", Children = [rows[2]] }],
                },
            ],
        }));
        host.Frames();

        using var drawn = host.Draw();
        using var pixels = SKBitmap.FromImage(drawn);

        Assert.Equal(
            new[] { "dusk", "dusk_leaf", "dusk_gold" }.Select(static ramp => Ramps.Find(ramp)!.Value.Base),
            rows.Select(row => pixels.GetPixel((int)row.Center.X, (int)row.Center.Y)));
    }
}
