/*
 * Checks text layout from line breaks to drawing. Strings with "|" marks state where breaks are
 * expected: the tests strip the marks, lay out or query the plain text, insert marks where the
 * result breaks, and compare the strings. Widths are mostly compared with those of other blocks
 * instead of fixed numbers, so the tests do not depend on the metrics of a font. The last tests
 * cover character boxes, colour tags and the order of outline and fill.
 */
using System.Text;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class TextBlockTests
{
    private static readonly TextStyle Style = new() { Size = 20, LineHeight = 1.5f };

    [Theory]
    [InlineData("nhận |thưởng  |ngay")]
    [InlineData("Normal |3-7 |at |-5%, |5-fold |640/s")]
    [InlineData("item-|link |word—|word")]
    [InlineData("10\u00A0000 |gold")]
    [InlineData("今|天|天|气，|很|好。")]
    [InlineData("出|发|（勇|士）|吧！|「战|斗」|开|始 |— |获|得|1,250|金|币，|攻|击|+50%。")]
    [InlineData("がっ|こ|う、|テ|キ|ス|ト")]
    [InlineData("한국어 |텍스트")]
    public void Line_breaks_are_allowed_at_the_marked_places(string markedText)
    {
        // In FormD an accented letter is a base character followed by combining marks, and Hangul
        // syllables fall apart into several characters. No break may be allowed inside such a
        // group, so both forms must give the same marks.
        foreach (var form in new[] { NormalizationForm.FormC, NormalizationForm.FormD })
        {
            var text = markedText.Replace("|", "").Normalize(form);
            var markedResult = new StringBuilder();
            // Index 0 is asked too, and since no expected text starts with a mark, a break before
            // the first character must be refused.
            for (var i = 0; i < text.Length; i++)
            {
                markedResult.Append(LineBreaks.IsAllowedBefore(text, i) ? "|" : "").Append(text[i]);
            }

            // Normalize without an argument composes to FormC, which makes the FormD result
            // comparable with the marked text.
            Assert.Equal(markedText, markedResult.ToString().Normalize());
        }
    }

    [Fact]
    public void Spaces_at_the_end_of_a_line_have_no_width()
    {
        var wordWidth = new TextBlock("thưởng", Style).Width;
        // The first three spaces would exceed a line that is exactly one word wide, but they hang
        // at its end. The wrap and the newline then give three lines.
        var block = new TextBlock("thưởng   thưởng\nthưởng ", Style, wordWidth);
        Assert.Equal(3, block.LineCount);
        Assert.Equal(wordWidth, block.Width, 0.01);
    }

    [Fact]
    public void Word_breaks_only_if_it_is_wider_than_a_line()
    {
        var wordBlock = new TextBlock("Kampfkraft", Style);
        Assert.Equal(1, new TextBlock("Kampfkraft", Style, wordBlock.Width).LineCount);
        Assert.Equal(2, new TextBlock("Kampfkraft", Style, wordBlock.Width * 0.9f).LineCount);
        // A limit of 5 splits the words, yet LongestWordWidth still reports the unbroken width of
        // the longest one, so a caller can learn how much room is needed.
        Assert.Equal(wordBlock.Width, new TextBlock("die Kampfkraft steigt", Style, 5).LongestWordWidth, 0.01);
    }

    [Fact]
    public void Text_that_is_too_long_ends_with_an_ellipsis_after_a_whole_word()
    {
        var fullBlock = new TextBlock("Claim your reward", Style);
        // One unit too narrow for the full text: the last word has to go, and the ellipsis follows
        // "your" without a space.
        var shortenedBlock = new TextBlock("Claim your reward", Style, fullBlock.Width - 1, maxLines: 1);
        Assert.Equal(1, shortenedBlock.LineCount);
        Assert.Equal(new TextBlock("Claim your…", Style).Width, shortenedBlock.Width, 0.01);
        // A block exactly as wide as its text must not be shortened, which guards the comparison
        // with the limit against rounding.
        Assert.Equal(fullBlock.Width, new TextBlock("Claim your reward", Style, fullBlock.Width, maxLines: 1).Width);
    }

    [Fact]
    public void Text_shrinks_to_its_width_and_is_cut_off_at_the_minimum_size()
    {
        var fullBlock = new TextBlock("Thưởng mỗi ngày", Style);
        // Text that already fits keeps its style unchanged, even though the minimum size of 10
        // would allow shrinking.
        Assert.Equal(Style, TextBlock.CreateShrunk(fullBlock.Text, Style, fullBlock.Width, 10).Style);

        var halfWidthBlock = TextBlock.CreateShrunk(fullBlock.Text, Style, fullBlock.Width / 2, 5);
        // Width grows in proportion to the size, so half the width turns size 20 into 10, which is
        // above the minimum of 5.
        Assert.Equal(10, halfWidthBlock.Style.Size, 0.01);
        Assert.Equal(fullBlock.Width / 2, halfWidthBlock.Width, 0.01);

        // A quarter of the width would need size 5. The minimum of 10 stops the shrinking there,
        // and the text is cut to fit.
        var quarterWidthBlock = TextBlock.CreateShrunk(fullBlock.Text, Style, fullBlock.Width / 4, 10);
        Assert.Equal(10, quarterWidthBlock.Style.Size);
        Assert.True(quarterWidthBlock.Width <= fullBlock.Width / 4);
    }

    [Theory]
    [InlineData(TextAlign.Center, 0.7, "Eight hours of pay have piled up. |Your purse kept count.")]
    [InlineData(TextAlign.Center, 0.95, "Everybody ran, but one |small guard stood firm")]
    [InlineData(TextAlign.Center, 0.6, "  Done. The |game closes now")]
    [InlineData(TextAlign.Left, 0.92, "When all the stars of |a sign shine it helps")]
    [InlineData(TextAlign.Left, 0.7, "What stands at the left fills its line, |even if more remains")]
    [InlineData(TextAlign.Left, 0.7, "This doubles your speed. |Hold everybody's hat")]
    [InlineData(TextAlign.Left, 0.65, "The cart is full |3 times a day")]
    [InlineData(TextAlign.Left, 0.7, "矿车每天装满三次。|总得有人来卸。")]
    [InlineData(TextAlign.Center, 0.95, "英雄到了某些等级，|会停止成长，要石头")]
    [InlineData(TextAlign.Center, 0.7, "好了。游戏现在会关闭，|再打开就能继续。")]
    [InlineData(TextAlign.Center, 0.6, "Quảng cáo sau lần này cho |11 món, về sau nhiều nhất 35.")]
    [InlineData(TextAlign.Center, 0.4, "Kampfkraftv|erstärkungsz|auberei")]
    public void Balanced_text_breaks_at_the_marked_places_and_keeps_its_line_count(TextAlign align, double widthShare, string markedText)
    {
        var text = markedText.Replace("|", "");
        // The limit is a share of the width on a single line, so 0.7 forces at least two lines
        // whatever the font measures.
        var original = new TextBlock(text, Style, new TextBlock(text, Style).Width * (float)widthShare, align);
        var balanced = original.CreateBalanced();
        Assert.Equal(original.LineCount, balanced.LineCount);
        // Balancing may move breaks and narrow the block, but may neither add a line nor exceed
        // the original limit.
        Assert.True(balanced.Width <= original.MaxWidth + 0.01);

        var markedResult = new StringBuilder();
        var currentTop = 0f;
        for (var i = 0; i < text.Length; i++)
        {
            // A space takes over the top of the character before it, so a mark lands before the
            // first visible character of a new line and not before a space.
            var top = text[i] == ' ' ? currentTop : balanced.GetBoxes(i, 1)[0].Top;
            markedResult.Append(top > currentTop ? "|" : "").Append(text[i]);
            currentTop = top;
        }

        Assert.Equal(markedText, markedResult.ToString());

        // A label is measured, and then laid out in exactly the width that it asked for.
        Assert.Equal(balanced.Width, new TextBlock(text, Style, balanced.Width, align).CreateBalanced().Width, 0.01);
    }

    [Fact]
    public void Boxes_of_characters_consider_tags_lines_and_alignment()
    {
        const string Text = "Hits <color=#FFD35A>all\nenemies</color> first";
        var block = new TextBlock(Text, Style, 300, TextAlign.Right);
        // Character positions count in the raw string including its tags, which is why the index
        // can be searched in Text directly.
        var start = Text.IndexOf("all", StringComparison.Ordinal);

        var boxes = block.GetBoxes(start, "all\nenemies".Length);
        Assert.Equal(2, boxes.Count);
        // The range spans the newline and so yields one box per line. "all" ends the first line,
        // and right alignment puts its edge at the block width of 300.
        Assert.Equal(300, boxes[0].Right, 0.01);
        // The second line starts one line height down: 20 * 1.5 = 30.
        Assert.Equal(30, boxes[1].Top);
        // LastIndexOf finds the letters of the final word, since some of them also occur earlier,
        // as the "r" in "color" does.
        Assert.All("first", letter => Assert.Single(block.GetBoxes(Text.LastIndexOf(letter), 1)));
    }

    /// <summary>
    /// Tags give red, green, blue and then an optional alpha, while SKColor takes alpha first:
    /// "#ff000080" becomes 0x80FF0000. In the nested case, closing the inner tag returns to the
    /// outer red. An unknown colour or a stray closing tag leaves the letter without a colour,
    /// which counts as white here.
    /// </summary>
    [Theory]
    [InlineData("<color=#FF0000>X</color>", 0xFFFF0000)]
    [InlineData("<color=#ff000080>X</color>", 0x80FF0000)]
    [InlineData("<color=Gold>X</color>", 0xFFFFD35A)]
    [InlineData("<color=#FF0000>a<color=#00FF00>b</color>X", 0xFFFF0000)]
    [InlineData("<color=nonsense>X</color>", 0xFFFFFFFF)]
    [InlineData("</color>X", 0xFFFFFFFF)]
    public void Colour_tags_apply_to_their_content(string text, uint expected)
    {
        var markup = Markup.Read(text);
        Assert.DoesNotContain('<', markup.Text);
        Assert.Equal(new SKColor(expected), markup.ColorOf(markup.Text.IndexOf('X')) ?? SKColors.White);
    }

    [Fact]
    public void Outline_is_behind_all_fills_also_in_a_transparent_text()
    {
        var style = new TextStyle { Size = 60, Heavy = true, Outline = 0.11f, OutlineColor = SKColors.Black };
        using var bitmap = new SKBitmap(300, 100);
        using var canvas = new SKCanvas(bitmap);
        // At half opacity, black below a fill would darken it and raise its alpha. Exactly 0x80
        // with the pure colour proves that nothing lies underneath, neither the letter's own
        // outline nor that of its neighbour.
        new TextBlock("<color=#FF0000>H</color>H", style).Draw(canvas, 10, 0, 0.5f);

        // The middle of the left stem of each letter.
        var secondLetterX = new TextBlock("H", style).Width;
        Assert.Equal(new SKColor(0x80FF0000), bitmap.GetPixel(20, 30));
        Assert.Equal(new SKColor(0x80FFFFFF), bitmap.GetPixel(20 + (int)secondLetterX, 30));
    }
}
