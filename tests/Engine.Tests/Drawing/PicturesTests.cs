using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class PicturesTests
{
    private const string ToyGroup = """
        <g data-toy="10 5 4"><path d="M20 20H80V80H20Z" fill="#B3C3E6"/><path d="M40 40H95V60H40Z" fill="#46507C"/></g>
        """;

    private const string RedSquare = """<rect width="100" height="100" fill="#F00"/>""";
    private const string BlueSquare = """<rect width="100" height="100" fill="#00F"/>""";

    // The light comes from the upper left, also where the picture will be shown mirrored.
    [Theory]
    [InlineData(false, "", 18, 50, 0xFF24163A)]
    [InlineData(false, "", 22, 30, 0xFFEAF2FF)]
    [InlineData(false, "", 30, 30, 0xFFB3C3E6)]
    [InlineData(false, "", 75, 30, 0xFF7A89B8)]
    [InlineData(false, "", 50, 50, 0xFF46507C)]
    [InlineData(false, "", 90, 50, 0x00000000)]
    [InlineData(true, "", 78, 30, 0xFFEAF2FF)]
    [InlineData(true, "", 25, 30, 0xFF7A89B8)]
    [InlineData(false, "ruby>leaf steel>gold", 22, 30, 0xFFFFEB9A)]
    [InlineData(false, "ruby>leaf steel>gold", 30, 30, 0xFFFFC03A)]
    [InlineData(false, "ruby>leaf steel>gold", 50, 50, 0xFF9C4620)]
    public void Toy_group_is_drawn_with_outline_shade_and_rim(bool isMirrored, string ramps, int x, int y, uint color)
    {
        using var art = new TestPictures(("toy", ToyGroup));
        var sprite = art.Pictures.Get("toy", ramps)!;

        using var drawn = art.Draw(painter => painter.Draw(isMirrored ? sprite.Mirrored : sprite, Matrix3x2.Identity));

        Assert.Equal(new SKColor(color), drawn.GetPixel(x, y));
    }

    [Fact]
    public void Ramp_swap_that_changes_nothing_returns_the_same_sprite()
    {
        using var art = new TestPictures(("toy", ToyGroup), ("red", RedSquare));

        Assert.Same(art.Pictures.Get("red"), art.Pictures.Get("red", "ruby>leaf steel>gold"));
        Assert.Same(art.Pictures.Get("toy"), art.Pictures.Get("toy", "steel>steel"));
        Assert.NotSame(art.Pictures.Get("toy"), art.Pictures.Get("toy", "steel>gold"));
    }

    [Fact]
    public void Cut_element_keeps_the_transforms_of_its_ancestors()
    {
        using var art = new TestPictures(("figure", $"""
            <g transform="translate(50 10) scale(.5)"><g id="arm"><rect x="20" width="40" height="60" fill="#0F0"/></g>{RedSquare}</g>
            """));
        var drawing = art.Pictures.Open("figure")!;

        var arm = art.Pictures.GetPart(drawing, "arm", [drawing.Find("arm")!]);
        using var drawn = art.Draw(painter => painter.Draw(arm, Matrix3x2.Identity));

        Assert.Equal(new SKRect(60, 10, 80, 40), arm.Box);
        Assert.Equal(new SKColor(0xFF00FF00), drawn.GetPixel(70, 20));
        Assert.Equal(0, drawn.GetPixel(55, 20).Alpha);
    }

    [Theory]
    [InlineData("""<rect width="100px" height="100px" fill="Orange"/>""", 0xFFFFA500)]
    [InlineData("""<rect width="100" height="100" style="fill:rgb(255, 50%, 0);stroke:none"/>""", 0xFFFF8000)]
    [InlineData("""<rect width="100" height="100" fill="#F008"/>""", 0x88FF0000)]
    [InlineData("""<g fill-opacity=".5"><polygon points="0,0 100,0 100,100 0,100" fill="lightgrey"/></g>""", 0x80D3D3D3)]
    [InlineData(RedSquare + """<g style="display:none"><rect width="100" height="100"/></g>""", 0xFFFF0000)]
    [InlineData(RedSquare + """<g visibility="hidden"><rect width="100" height="100"/></g>""", 0xFFFF0000)]
    [InlineData("""
        <defs><style>/* by an editor */ .a, .b { fill: red } .b{fill:lime;stroke:none}</style></defs>
        <rect class="b" fill="blue" width="100" height="100"/>
        """, 0xFF00FF00)]
    [InlineData("""
        <defs><linearGradient id="tones"><stop style="stop-color:red"/><stop offset="1" stop-color="blue"/></linearGradient>
        <linearGradient id="place" href="#tones" gradientUnits="userSpaceOnUse" x2="10" gradientTransform="translate(60)"/></defs>
        <rect width="100" height="100" fill="url(#place)"/>
        """, 0xFFFF0000)]
    public void SVG_features_that_editors_use_are_drawn(string body, uint expected)
    {
        var messages = CollectLog(() =>
        {
            using var art = new TestPictures(("edited", body));
            var color = art.Draw("edited").GetPixel(50, 50);
            var expectedColor = new SKColor(expected);
            Assert.True(
                Math.Abs(color.Alpha - expectedColor.Alpha) + Math.Abs(color.Red - expectedColor.Red) +
                Math.Abs(color.Green - expectedColor.Green) + Math.Abs(color.Blue - expectedColor.Blue) <= 4, $"{color}");
        });
        Assert.Empty(messages);
    }

    [Fact]
    public void Unsupported_SVG_features_are_logged_once() => Assert.Equal(
        [
            "odd: filter=\"url(#blur)\" is not supported in drawings.", "odd: the colour rde is not supported in drawings.",
            "odd: r=\"5mm\" is not supported in drawings.", "odd: <text> is not supported in drawings.",
        ],
        CollectLog(() =>
        {
            using var art = new TestPictures(("odd",
                RedSquare +
                """<g filter="url(#blur)" font-size="9"><path d="M0 0H9V9Z" fill="rde"/><circle r="5mm"/><text>Hi</text></g>"""));
            art.Draw("odd");
            art.Draw("odd", 2);
        }));

    [Fact]
    public void Missing_and_damaged_pictures_are_null_and_unknown_elements_are_skipped()
    {
        using var art = new TestPictures(("broken", "<g"), ("strange", $"<g data-toy='1 2'/><video/>{RedSquare}"));

        Assert.False(art.Pictures.Has("missing/picture"));
        Assert.Null(art.Pictures.Get("missing/picture"));
        Assert.Null(art.Pictures.Open("missing/picture"));
        Assert.Null(art.Pictures.Get("broken"));
        Assert.Equal(SKColors.Red, art.Draw("strange").GetPixel(50, 50));
    }

    [Fact]
    public void Restart_bakes_only_changed_pictures()
    {
        using var art = new TestPictures(("same", RedSquare), ("other", RedSquare));
        art.Draw("same").Dispose();
        art.Draw("other").Dispose();
        Assert.Equal(2, art.Pictures.BakedCount);

        art.Restart(() => art.Write("other", BlueSquare));

        Assert.Equal(SKColors.Red, art.Draw("same").GetPixel(50, 50));
        Assert.Equal(0, art.Pictures.BakedCount);
        Assert.Equal(SKColors.Blue, art.Draw("other").GetPixel(50, 50));
        Assert.Equal(1, art.Pictures.BakedCount);
    }

    /// <summary>
    /// The damaged byte is among the pixels of a record, or in the area in its header.
    /// </summary>
    [Theory]
    [InlineData(150)]
    [InlineData(47)]
    public void Damaged_records_of_the_cache_are_baked_again(int damagedByte)
    {
        using var art = new TestPictures(("one", ToyGroup), ("two", RedSquare));
        art.Draw("one").Dispose();
        art.Draw("two").Dispose();

        // The last record is cut off, and the first one has a wrong byte.
        art.Restart(() =>
        {
            var bytes = File.ReadAllBytes(art.CacheFile);
            bytes[damagedByte] ^= 0xFF;
            File.WriteAllBytes(art.CacheFile, bytes[..^5]);
        });

        Assert.Equal(new SKColor(0xFFB3C3E6), art.Draw("one").GetPixel(30, 30));
        Assert.Equal(SKColors.Red, art.Draw("two").GetPixel(50, 50));
        Assert.Equal(2, art.Pictures.BakedCount);

        // The cache was repaired, so the next start has nothing to bake.
        art.Restart();
        art.Draw("one").Dispose();
        art.Draw("two").Dispose();
        Assert.Equal(0, art.Pictures.BakedCount);
    }

    [Fact]
    public void Full_cache_keeps_the_latest_pictures()
    {
        using var art = new TestPictures([.. Enumerable.Range(0, 12).Select(static i => ($"{i}", RedSquare))]);
        var folder = Path.Combine(art.Folder, "small");
        using var pixels = BakedPixels.Bake(art.Pictures.Open("0")!, art.Pictures.Get("0")!, 1, SKColorType.Rgba8888);
        using (var cache = new SpriteDiskCache(folder, maxBytes: 2500))
        {
            for (var i = 0; i < 12; i++)
            {
                cache.Write(art.Pictures.Get($"{i}")!, 1, pixels);
                Assert.True(IsKept(cache, i));
            }

            Assert.False(IsKept(cache, 0));
        }

        Assert.InRange(new FileInfo(Path.Combine(folder, "pictures")).Length, 1250, 2500);
        using var reopened = new SpriteDiskCache(folder);
        Assert.True(IsKept(reopened, 11) && IsKept(reopened, 10));

        // After Clear, the cache accepts pictures again, and the next start finds them.
        reopened.Clear();
        reopened.Write(art.Pictures.Get("0")!, 1, pixels);
        reopened.Dispose();
        using var reopenedAgain = new SpriteDiskCache(folder);
        Assert.True(IsKept(reopenedAgain, 0));

        bool IsKept(SpriteDiskCache cache, int number)
        {
            using var read = cache.Read(art.Pictures.Get($"{number}")!, 1, SKColorType.Rgba8888);
            return read?.Bitmap.GetPixel(50, 50) == SKColors.Red;
        }
    }

    [Fact]
    public void Picture_is_drawn_from_its_old_size_until_the_new_size_is_baked()
    {
        using var art = new TestPictures(("red", RedSquare));
        art.Pictures.BakingTimeout = TimeSpan.Zero;
        Assert.True(SpinWait.SpinUntil(() => art.Draw("red").GetPixel(20, 20) == SKColors.Red, 5000));

        Assert.Equal(SKColors.Red, art.Draw("red", 0.5f).GetPixel(20, 20));
        Assert.Equal(1, art.Pictures.BakedCount);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Assert.Equal(SKColors.Red, art.Draw("red", 0.5f).GetPixel(20, 20));
            return art.Pictures.BakedCount == 2;
        }, 5000));
    }

    [Fact]
    public void Picture_that_pops_up_is_baked_only_for_its_final_size()
    {
        using var art = new TestPictures(("red", RedSquare));
        art.Pictures.BakingTimeout = TimeSpan.FromMinutes(1);
        foreach (var size in (float[])[0.05f, 0.3f, 0.7f, 1])
        {
            art.Draw(painter =>
            {
                painter.Push(Matrix3x2.CreateScale(size));
                painter.Draw(art.Pictures.Get("red")!, new SKRect(0, 0, 80, 80));
                painter.Pop();
            }).Dispose();
        }

        Assert.Equal(1, art.Pictures.BakedCount);
    }

    [Fact]
    public void Picture_in_several_sizes_is_baked_for_each()
    {
        using var art = new TestPictures(("red", RedSquare));
        art.Draw("red").Dispose();
        art.Pictures.BakingTimeout = TimeSpan.Zero;

        Assert.True(SpinWait.SpinUntil(() =>
        {
            art.Draw(painter =>
            {
                foreach (var size in (int[])[100, 50, 25])
                {
                    painter.Draw(art.Pictures.Get("red")!, new SKRect(0, 0, size, size));
                }
            }).Dispose();
            return art.Pictures.BakedCount == 3;
        }, 5000));
    }

    [Fact]
    public void Prepared_pictures_are_drawn_without_a_delay()
    {
        using var art = new TestPictures(("red", RedSquare));
        using var game = new Game(new GameOptions { DataFolder = Path.Combine(art.Folder, "device"), ContentFolder = art.Folder });
        game.Pictures.BakingTimeout = TimeSpan.Zero;
        var progress = new List<int>();

        var preparation = game.Pictures.Preload(["red", "missing/picture"], 1, progress.Add);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            game.RunFrame(0.02);
            return preparation.IsCompletedSuccessfully;
        }, 5000));

        Assert.Equal([1], progress);
        Assert.Equal(SKColors.Red, TestPictures.Draw(game.Pictures, painter => painter.Draw(game.Pictures.Get("red")!,
            new SKRect(0, 0, 100, 100))).GetPixel(50, 50));
    }

    private static List<string> CollectLog(Action action)
    {
        var messages = new List<string>();
        void AddMessage(LogLevel level, string text) => messages.Add(text);
        Log.Written += AddMessage;
        try
        {
            action();
        }
        finally
        {
            Log.Written -= AddMessage;
        }

        return messages;
    }
}
