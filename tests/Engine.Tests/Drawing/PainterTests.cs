using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class PainterTests
{
    private const string RedSquare = """<rect width="100" height="100" fill="#F00"/>""";
    private const string BlueSquare = """<rect width="100" height="100" fill="#00F"/>""";

    [Fact]
    public void Nine_patch_keeps_its_edges_when_stretched()
    {
        using var art = new TestPictures();
        art.Write("frame", $"""{RedSquare}<rect x="10" y="20" width="60" height="40" fill="#00F"/>""", "data-slice='10 20 30 40'");
        art.Restart();
        var frame = art.Pictures.Get("frame")!;

        using var wide = art.Draw(painter => painter.Draw(frame, new SKRect(0, 0, 100, 70)));
        using var tiny = art.Draw(painter => painter.Draw(frame, new SKRect(0, 0, 20, 100)));

        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Blue, SKColors.Red], GetPixels(wide, 25, 9, 11, 69, 71));
        Assert.Equal([SKColors.Red, SKColors.Red], [wide.GetPixel(50, 19), wide.GetPixel(50, 31)]);
        Assert.Equal([SKColors.Red, SKColors.Red], GetPixels(tiny, 50, 2, 17));
    }

    [Fact]
    public void Overhang_of_a_picture_is_drawn_outside_its_rectangle()
    {
        using var art = new TestPictures();
        art.Write("lit", $"""{RedSquare}<rect x="10" y="10" width="80" height="80" fill="#00F"/>""",
            "data-slice='20 20 20 20' data-overhang='10'");
        art.Restart();

        using var drawn = art.Draw(painter => painter.Draw(art.Pictures.Get("lit")!, new SKRect(30, 30, 70, 70)));

        Assert.Equal([SKColor.Empty, SKColors.Red, SKColors.Blue, SKColors.Blue, SKColors.Red, SKColor.Empty],
            GetPixels(drawn, 50, 19, 21, 31, 69, 71, 81));
    }

    [Fact]
    public void Adjacent_tiles_have_no_seam()
    {
        using var art = new TestPictures(("tile", RedSquare));
        var drawing = art.Pictures.Open("tile")!;
        var tile = art.Pictures.GetPart(drawing, "tile", [drawing.Root], isTile: true);

        using var drawn = art.Draw(painter =>
        {
            for (var i = 0; i < 4; i++)
            {
                painter.Draw(tile, Matrix3x2.CreateScale(0.237f) * Matrix3x2.CreateTranslation(3.3f + i * 23.7f, 0));
            }
        });

        for (var x = 5; x < 95; x++)
        {
            Assert.Equal(SKColors.Red, drawn.GetPixel(x, 10));
        }
    }

    // The upper half of the lower picture is hidden by another one, and must stay hidden when both fade.
    [Fact]
    public void Group_fades_as_one_picture()
    {
        using var art = new TestPictures(("red", RedSquare), ("blue", BlueSquare));

        using var drawn = art.Draw(painter =>
        {
            painter.PushGroup(new SKRect(0, 0, 100, 100), 0.5f);
            painter.Draw(art.Pictures.Get("red")!, new SKRect(0, 0, 100, 100));
            painter.Draw(art.Pictures.Get("blue")!, new SKRect(0, 0, 100, 50));
            painter.PopGroup();
        });

        Assert.Equal(new SKColor(0, 0, 255, 128), drawn.GetPixel(50, 25));
        Assert.Equal(new SKColor(255, 0, 0, 128), drawn.GetPixel(50, 75));
    }

    [Fact]
    public void Tint_multiplies_colours()
    {
        using var art = new TestPictures(("red", RedSquare));
        var red = art.Pictures.Get("red")!;

        using var drawn = art.Draw(painter =>
        {
            painter.Draw(red, new SKRect(0, 0, 25, 100), new Tint(new SKColor(128, 255, 255)));
            painter.Draw(red, new SKRect(25, 0, 50, 100), new Tint(SKColors.White.WithAlpha(102)));
            painter.Draw(red, new SKRect(50, 0, 75, 100), new Tint(SKColors.White));
            painter.PushClip(new SKRect(75, 0, 100, 100), 10);
            painter.Draw(red, new SKRect(50, 0, 100, 100));
            painter.PopClip();
        });

        Assert.Equal([new SKColor(128, 0, 0), new SKColor(255, 0, 0, 102), SKColors.Red, SKColors.Red],
            GetPixels(drawn, 50, 12, 37, 62, 87));
        Assert.Equal(0, drawn.GetPixel(76, 1).Alpha);
    }

    // If it were baked for its length, a long and narrow ribbon would take more memory than a whole background.
    [Fact]
    public void Long_ribbon_is_baked_at_a_scale_that_fits_its_width()
    {
        using var art = new TestPictures(("red", RedSquare));
        var red = art.Pictures.Get("red")!;
        using var drawn = art.Draw(painter =>
        {
            painter.Push(Matrix3x2.CreateScale(100));
            painter.Draw(red, [Vector2.Zero, Vector2.UnitX], [new(0, 0.2f), new(1, 0.2f)]);
        });

        Assert.Equal(SKColors.Red, drawn.GetPixel(50, 10));
        Assert.InRange(red.Baked.Max(static baked => baked.Scale), 0.2f, 0.3f);
    }

    [Fact]
    public void Flash_lightens_the_body_and_keeps_outlines_dark()
    {
        using var art = new TestPictures(("skin", RedSquare.Replace("#F00", "#F04E58")), ("ink", RedSquare.Replace("#F00", "#24163A")));
        using var drawn = art.Draw(painter =>
        {
            painter.Draw(art.Pictures.Get("skin")!, new SKRect(0, 0, 50, 100), new Tint(SKColors.White, 0.75f));
            painter.Draw(art.Pictures.Get("ink")!, new SKRect(50, 0, 100, 100), new Tint(SKColors.White, 0.75f));
        });

        var (body, ink) = (drawn.GetPixel(25, 50), drawn.GetPixel(75, 50));
        Assert.True(Math.Min(body.Green, body.Blue) > 180, $"{body}");
        Assert.True(Math.Max(ink.Red, ink.Blue) < 70, $"{ink}");
    }

    [Fact]
    public void Frames_allocate_nothing_once_pictures_are_baked()
    {
        using var art = new TestPictures(("red", RedSquare), ("blue", BlueSquare));
        var sprites = new[] { art.Pictures.Get("red")!, art.Pictures.Get("blue")! };
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        var canvas = surface.Canvas;
        var painter = new Painter(art.Pictures);

        long Frames()
        {
            var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < 100; frame++)
            {
                painter.Begin(canvas, null, 1);
                painter.PushClip(new SKRect(0, 0, 100, 100), 8);
                painter.Draw(sprites[0], new SKRect(0, 0, 50, 50), new Tint(SKColors.White, 0.5f));
                painter.Draw(sprites[1], Matrix3x2.CreateRotation(frame));
                painter.DrawNumber("1.25K", TextStyle.Row, 0, frame);
                painter.PopClip();
                painter.End();
            }

            return GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;
        }

        Frames();

        Assert.InRange(Frames(), 0, 100);
    }

    private static SKColor[] GetPixels(SKBitmap bitmap, int y, params int[] columns) =>
        [.. columns.Select(x => bitmap.GetPixel(x, y))];
}
