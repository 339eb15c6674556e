using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class GlyphCacheTests
{
    private static readonly TextStyle Style = new() { Size = 40, Heavy = true, Outline = 0.11f };

    [Fact]
    public void A_resting_text_has_a_set_that_fits_pixel_by_pixel_and_a_growing_one_shares_few()
    {
        Assert.Equal(0.6f, GlyphCache.For(Style, 0.6f, 0.6f).Scale, 1e-5);

        var sets = new HashSet<GlyphCache>();
        for (var scale = 0.6f; scale < 1.2f; scale += 0.01f)
        {
            var cache = GlyphCache.For(Style, scale, 0.6f);
            Assert.True(cache.Scale >= scale * 0.99f);
            sets.Add(cache);
        }

        Assert.Equal(5, sets.Count);
    }

    // The outline would shine through the fill of a number that fades.
    [Fact]
    public void No_outline_lies_below_a_fill()
    {
        var cache = GlyphCache.For(Style, 1, 1);
        var glyph = cache['ở'];
        using var pixels = cache.Render(glyph, SKImageInfo.PlatformColorType);
        var (outlined, filled) = (0, 0);
        for (var y = 0; y < glyph.Size.Height; y++)
        {
            for (var x = 0; x < glyph.Size.Width; x++)
            {
                var outline = pixels.GetPixel(x, y).Alpha;
                var fill = pixels.GetPixel(glyph.Size.Width + x, y).Alpha;
                outlined += outline == 255 ? 1 : 0;
                filled += fill == 255 ? 1 : 0;
                Assert.True(outline < 255 || fill < 255);
            }
        }

        Assert.True(outlined > 100);
        Assert.True(filled > 100);
    }
}
