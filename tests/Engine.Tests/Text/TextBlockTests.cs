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
    public void Lines_may_end_where_a_reader_expects_it(string marked)
    {
        foreach (var form in new[] { NormalizationForm.FormC, NormalizationForm.FormD })
        {
            var text = marked.Replace("|", "").Normalize(form);
            var found = new StringBuilder();
            for (var i = 0; i < text.Length; i++)
            {
                found.Append(LineBreaks.Before(text, i) ? "|" : "").Append(text[i]);
            }

            Assert.Equal(marked, found.ToString().Normalize());
        }
    }

    [Fact]
    public void Spaces_at_the_end_of_a_line_take_no_room()
    {
        var word = new TextBlock("thưởng", Style).Width;
        var block = new TextBlock("thưởng   thưởng\nthưởng ", Style, word);
        Assert.Equal(3, block.LineCount);
        Assert.Equal(word, block.Width, 0.01);
    }

    [Fact]
    public void A_word_breaks_only_when_no_line_could_hold_it()
    {
        var word = new TextBlock("Kampfkraft", Style);
        Assert.Equal(1, new TextBlock("Kampfkraft", Style, word.Width).LineCount);
        Assert.Equal(2, new TextBlock("Kampfkraft", Style, word.Width * 0.9f).LineCount);
        Assert.Equal(word.Width, new TextBlock("die Kampfkraft steigt", Style, 5).LongestWordWidth, 0.01);
    }

    [Fact]
    public void What_does_not_fit_ends_in_an_ellipsis_behind_a_whole_word()
    {
        var full = new TextBlock("Claim your reward", Style);
        var cut = new TextBlock("Claim your reward", Style, full.Width - 1, maxLines: 1);
        Assert.Equal(1, cut.LineCount);
        Assert.Equal(new TextBlock("Claim your…", Style).Width, cut.Width, 0.01);
        Assert.Equal(full.Width, new TextBlock("Claim your reward", Style, full.Width, maxLines: 1).Width);
    }

    [Fact]
    public void A_text_shrinks_to_its_width_and_is_cut_below_the_smallest_size()
    {
        var full = new TextBlock("Thưởng mỗi ngày", Style);
        Assert.Equal(Style, TextBlock.Shrunk(full.Text, Style, full.Width, 10).Style);

        var half = TextBlock.Shrunk(full.Text, Style, full.Width / 2, 5);
        Assert.Equal(10, half.Style.Size, 0.01);
        Assert.Equal(full.Width / 2, half.Width, 0.01);

        var tiny = TextBlock.Shrunk(full.Text, Style, full.Width / 4, 10);
        Assert.Equal(10, tiny.Style.Size);
        Assert.True(tiny.Width <= full.Width / 4);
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
    public void Lines_end_where_they_read_best_and_do_not_become_more(TextAlign align, double share, string marked)
    {
        var text = marked.Replace("|", "");
        var filled = new TextBlock(text, Style, new TextBlock(text, Style).Width * (float)share, align);
        var even = filled.Balanced();
        Assert.Equal(filled.LineCount, even.LineCount);
        Assert.True(even.Width <= filled.MaxWidth + 0.01);

        var found = new StringBuilder();
        var row = 0f;
        for (var i = 0; i < text.Length; i++)
        {
            var top = text[i] == ' ' ? row : even.Boxes(i, 1)[0].Top;
            found.Append(top > row ? "|" : "").Append(text[i]);
            row = top;
        }

        Assert.Equal(marked, found.ToString());

        // A label is measured, and then laid out in exactly the width that it asked for.
        Assert.Equal(even.Width, new TextBlock(text, Style, even.Width, align).Balanced().Width, 0.01);
    }

    [Fact]
    public void Characters_are_found_through_tags_lines_and_alignment()
    {
        const string Text = "Hits <color=#FFD35A>all\nenemies</color> first";
        var block = new TextBlock(Text, Style, 300, TextAlign.Right);
        var start = Text.IndexOf("all", StringComparison.Ordinal);

        var boxes = block.Boxes(start, "all\nenemies".Length);
        Assert.Equal(2, boxes.Count);
        Assert.Equal(300, boxes[0].Right, 0.01);
        Assert.Equal(30, boxes[1].Top);
        Assert.All("first", letter => Assert.Single(block.Boxes(Text.LastIndexOf(letter), 1)));
    }

    [Theory]
    [InlineData("<color=#FF0000>X</color>", 0xFFFF0000)]
    [InlineData("<color=#ff000080>X</color>", 0x80FF0000)]
    [InlineData("<color=Gold>X</color>", 0xFFFFD35A)]
    [InlineData("<color=#FF0000>a<color=#00FF00>b</color>X", 0xFFFF0000)]
    [InlineData("<color=nonsense>X</color>", 0xFFFFFFFF)]
    [InlineData("</color>X", 0xFFFFFFFF)]
    public void Tags_colour_what_they_hold(string text, uint expected)
    {
        var markup = Markup.Read(text);
        Assert.DoesNotContain('<', markup.Text);
        Assert.Equal(new SKColor(expected), markup.ColorOf(markup.Text.IndexOf('X')) ?? SKColors.White);
    }

    [Fact]
    public void The_outline_lies_behind_every_fill_also_when_it_fades()
    {
        var style = new TextStyle { Size = 60, Heavy = true, Outline = 0.11f, OutlineColor = SKColors.Black };
        using var bitmap = new SKBitmap(300, 100);
        using var canvas = new SKCanvas(bitmap);
        new TextBlock("<color=#FF0000>H</color>H", style).Draw(canvas, 10, 0, 0.5f);

        // The middle of the left stem of each letter.
        var second = new TextBlock("H", style).Width;
        Assert.Equal(new SKColor(0x80FF0000), bitmap.GetPixel(20, 30));
        Assert.Equal(new SKColor(0x80FFFFFF), bitmap.GetPixel(20 + (int)second, 30));
    }
}
