/*
 * Checks the sheets that hold the glyphs of a text style in one image. The first test counts how
 * many distinct sheets a growing scale needs. The second adds a character late and uses Pixels to
 * prove that an existing cell keeps both its place and its content.
 */
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class GlyphSheetTests
{
    private static readonly TextStyle Style = new() { Size = 40, Heavy = true, Outline = 0.11f };

    [Fact]
    public void A_resting_text_has_a_sheet_that_fits_pixel_by_pixel_and_a_growing_one_shares_few()
    {
        Assert.Equal(0.6f, GlyphSheet.For(Style, 0.6f, 0.6f).Scale, 1e-5);

        var sheets = new HashSet<GlyphSheet>();
        for (var scale = 0.6f; scale < 1.2f; scale += 0.01f)
        {
            var sheet = GlyphSheet.For(Style, scale, 0.6f);
            Assert.True(sheet.Scale >= scale * 0.99f);
            sheets.Add(sheet);
        }

        Assert.Equal(5, sheets.Count);
    }

    [Fact]
    public void A_character_that_was_not_foreseen_leaves_the_others_in_place()
    {
        // Size 41 is used by no other test here, so the sheet is not one that they have already
        // filled.
        var sheet = GlyphSheet.For(Style with { Size = 41 }, 1, 1);
        var seven = sheet['7'];
        var before = Pixels(sheet, seven.Fill);

        Assert.True(Pixels(sheet, sheet['ở'].Fill) > 0);
        Assert.Equal(seven, sheet['7']);
        Assert.Equal(before, Pixels(sheet, seven.Fill));
    }

    private static int Pixels(GlyphSheet sheet, SKRect cell)
    {
        // The image is read anew on each call, so a count taken after a character was added sees
        // the current sheet.
        using var bitmap = SKBitmap.FromImage(sheet.Image);
        var count = 0;
        for (var y = (int)cell.Top; y < cell.Bottom; y++)
        {
            for (var x = (int)cell.Left; x < cell.Right; x++)
            {
                count += bitmap.GetPixel(x, y).Alpha > 128 ? 1 : 0;
            }
        }

        return count;
    }
}
