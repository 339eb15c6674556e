/*
 * Checks how glyphs are cached per text style and scale, and how one glyph is rendered. The first
 * test walks a scale upwards and collects the caches that For hands out, so sharing shows as a
 * small set of distinct instances. The second renders one glyph and compares its outline and fill
 * pixel by pixel.
 */
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class GlyphCacheTests
{
    private static readonly TextStyle Style = new() { Size = 40, Heavy = true, Outline = 0.11f };

    [Fact]
    public void Static_text_is_cached_at_its_exact_scale_and_growing_text_at_few_scales()
    {
        Assert.Equal(0.6f, GlyphCache.For(Style, 0.6f, 0.6f).Scale, 1e-5);

        var caches = new HashSet<GlyphCache>();
        for (var scale = 0.6f; scale < 1.2f; scale += 0.01f)
        {
            var cache = GlyphCache.For(Style, scale, 0.6f);
            // A cache may be at most 1 % smaller than the requested scale, so glyphs are hardly
            // ever enlarged when drawn.
            Assert.True(cache.Scale >= scale * 0.99f);
            caches.Add(cache);
        }

        Assert.Equal(5, caches.Count);
    }

    // An outline that also lay below the fill would show through it while a number fades.
    [Fact]
    public void Outline_is_removed_below_the_fill()
    {
        var cache = GlyphCache.For(Style, 1, 1);
        var glyph = cache['ở'];
        using var pixels = cache.Render(glyph, SKImageInfo.PlatformColorType);
        var (outlinePixelCount, fillPixelCount) = (0, 0);
        for (var y = 0; y < glyph.Size.Height; y++)
        {
            for (var x = 0; x < glyph.Size.Width; x++)
            {
                var outlineAlpha = pixels.GetPixel(x, y).Alpha;
                // The rendered picture holds the outline on the left and the fill one glyph width
                // to its right, so x and Width + x are the same spot of the glyph.
                var fillAlpha = pixels.GetPixel(glyph.Size.Width + x, y).Alpha;
                outlinePixelCount += outlineAlpha == 255 ? 1 : 0;
                fillPixelCount += fillAlpha == 255 ? 1 : 0;
                // Only full opacity in both halves fails, because antialiased edges may overlap
                // partially.
                Assert.True(outlineAlpha < 255 || fillAlpha < 255);
            }
        }

        Assert.True(outlinePixelCount > 100);
        Assert.True(fillPixelCount > 100);
    }
}
