using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class PaletteSwapTests : IDisposable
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
                    PaletteSwap = "dusk>dusk_leaf",
                    Children = [new Box { Children = [rows[1]] }, new Box { PaletteSwap = "dusk>dusk_gold", Children = [rows[2]] }],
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

    [Fact]
    public void A_plain_colour_of_the_ground_is_as_the_drawings_around_it_and_a_candy_stays()
    {
        var fills = new[] { Palette.Inset, Palette.Panel, Palette.Row, Palette.Gold };
        Node[] boxes = [.. fills.Select(static fill => new Box { Size = 200, Fill = fill })];
        using var host = new PictureHost(
            options, game => game.Interface.Add(new Column { PaletteSwap = "violet>leaf dusk>dusk_leaf", Children = boxes }));
        host.Frames();

        using var drawn = host.Draw();
        using var pixels = SKBitmap.FromImage(drawn);

        var leaf = Ramps.Find("dusk_leaf")!.Value;
        Assert.Equal(
            new[] { leaf.Deep, leaf.Shade, leaf.Base, Palette.Gold },
            boxes.Select(box => pixels.GetPixel((int)box.Center.X, (int)box.Center.Y)));
    }

    [Fact]
    public void A_place_that_changes_its_colour_takes_along_all_that_it_holds()
    {
        var row = new Box { Size = 200, Background = "ui/row" };
        var place = new Column { PaletteSwap = "dusk>dusk_leaf", Children = [new Box { Children = [row] }] };
        using var host = new PictureHost(options, game => game.Interface.Add(place));
        host.Frames();
        host.Draw().Dispose();

        place.PaletteSwap = "dusk>dusk_gold";
        using var drawn = host.Draw();
        using var pixels = SKBitmap.FromImage(drawn);

        Assert.Equal(Ramps.Find("dusk_gold")!.Value.Base, pixels.GetPixel((int)row.Center.X, (int)row.Center.Y));
    }
}
