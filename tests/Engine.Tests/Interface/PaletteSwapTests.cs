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
    public void Background_uses_the_palette_swap_of_the_nearest_ancestor()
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
        host.RunFrames();

        using var drawn = host.Draw();
        using var pixels = SKBitmap.FromImage(drawn);

        Assert.Equal(
            new[] { "dusk", "dusk_leaf", "dusk_gold" }.Select(static ramp => Ramps.Find(ramp)!.Value.Base),
            rows.Select(row => pixels.GetPixel((int)row.Center.X, (int)row.Center.Y)));
    }

    [Fact]
    public void Fill_is_recoloured_if_it_is_a_colour_of_panels_and_kept_otherwise()
    {
        var fills = new[] { Palette.Inset, Palette.Panel, Palette.Row, Palette.Gold };
        Node[] boxes = [.. fills.Select(static fill => new Box { Size = 200, Fill = fill })];
        using var host = new PictureHost(
            options, game => game.Interface.Add(new Column { PaletteSwap = "violet>leaf dusk>dusk_leaf", Children = boxes }));
        host.RunFrames();

        using var drawn = host.Draw();
        using var pixels = SKBitmap.FromImage(drawn);

        var leafRamp = Ramps.Find("dusk_leaf")!.Value;
        Assert.Equal(
            new[] { leafRamp.Deep, leafRamp.Shade, leafRamp.Base, Palette.Gold },
            boxes.Select(box => pixels.GetPixel((int)box.Center.X, (int)box.Center.Y)));
    }

    [Fact]
    public void New_palette_swap_recolours_all_descendants()
    {
        var row = new Box { Size = 200, Background = "ui/row" };
        var column = new Column { PaletteSwap = "dusk>dusk_leaf", Children = [new Box { Children = [row] }] };
        using var host = new PictureHost(options, game => game.Interface.Add(column));
        host.RunFrames();
        host.Draw().Dispose();

        column.PaletteSwap = "dusk>dusk_gold";
        using var drawn = host.Draw();
        using var pixels = SKBitmap.FromImage(drawn);

        Assert.Equal(Ramps.Find("dusk_gold")!.Value.Base, pixels.GetPixel((int)row.Center.X, (int)row.Center.Y));
    }
}
