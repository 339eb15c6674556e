using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LabelTests
{
    private const string LongText = "Anh hùng của bạn đã trở về từ thung lũng với rất nhiều vàng và một con cáo nhỏ.";

    [Fact]
    public void Single_line_always_fits_its_width_at_a_readable_size()
    {
        var label = new Label("Nâng cấp tất cả", TextStyle.Button);
        var naturalSize = label.Measure(new Vector2(float.PositiveInfinity));
        foreach (var widthShare in (float[])[1, 0.8f, 0.4f])
        {
            label.Arrange(Vector2.Zero, naturalSize * new Vector2(widthShare, 1));
            Assert.Equal(1, label.Block.LineCount);
            Assert.True(label.Block.Width * label.HorizontalScale <= label.Extent.X + 1);
            Assert.True(label.Block.Style.Size >= 22);
        }
    }

    [Fact]
    public void Wrapping_text_grows_in_height_and_shrinks_if_the_height_is_limited()
    {
        var label = new Label(LongText) { Wraps = true };
        var column = new Column { Children = [label, new Node { Height = 10 }] };
        column.Arrange(Vector2.Zero, new Vector2(400, 1000));
        Assert.True(label.Block.LineCount >= 3);
        Assert.Equal(label.Extent.Y, column.Nodes[1].Frame.Top);
        Assert.Equal(28, label.Block.Style.Size);

        label.Height = label.Extent.Y * 0.8f;
        column.Arrange(Vector2.Zero, new Vector2(400, 1000));
        Assert.True(label.Block.Height <= label.Extent.Y + 1);
        Assert.InRange(label.Block.Style.Size, 22, 27);
    }

    [Fact]
    public void Centred_text_has_lines_of_similar_length()
    {
        var leftAligned = new Label(LongText) { Wraps = true };
        var centred = new Label(LongText) { Wraps = true, Align = TextAlign.Center };
        var box = new Box { Children = [leftAligned, centred] };
        box.Arrange(Vector2.Zero, new Vector2(900, 200));
        Assert.Equal(2, centred.Block.LineCount);
        Assert.InRange(centred.Block.Width, 450, 700);
        var firstLetterLeft = centred.Block.GetBoxes(0, 1)[0].Left;
        Assert.True(firstLetterLeft >= 0);
        Assert.Equal(2, leftAligned.Block.LineCount);
    }

    [Fact]
    public void Growing_label_shrinks_before_the_label_beside_it()
    {
        var nameLabel = new Label("Sát thương chí mạng của kỹ năng tối thượng", TextStyle.Row) { Grow = 1 };
        var priceLabel = new Label("12.48A", TextStyle.Row);
        var row = new Row { Gap = 10, Children = [nameLabel, priceLabel, new Button(ButtonStyle.Green, "Mua") { Width = 200 }] };
        row.Arrange(Vector2.Zero, new Vector2(900, 100));
        Assert.Equal(31, priceLabel.Block.Style.Size);
        Assert.True(nameLabel.Block.Style.Size < 31);
        Assert.True(priceLabel.Frame.Left >= nameLabel.Frame.Right);
    }

    [Fact]
    public void Links_react_to_clicks_on_all_their_lines_and_nowhere_else()
    {
        var clickedLinks = new List<int>();
        const string text = "Khi <color=#FFD35A>Mưa Lửa đang được dùng trong trận</color> nó nhảy sang ba <color=#FFD35A>kẻ địch</color>.";
        var label = new Label(text)
        {
            Wraps = true,
            Width = 300,
            Anchor = Anchor.TopLeft,
            Links = [FindLink("Mưa Lửa đang được dùng trong trận"), FindLink("kẻ địch")],
            LinkClicked = clickedLinks.Add,
        };
        using var player = new SimulatedPlayer(label);
        var boxes = label.Block.GetBoxes(label.Links[0].Start, label.Links[0].Length);
        Assert.True(boxes.Count > 1);
        foreach (var box in boxes.Concat(label.Block.GetBoxes(label.Links[1].Start, label.Links[1].Length)))
        {
            player.Click(box.MidX, box.MidY);
        }

        Assert.Equal([.. boxes.Select(static _ => 0), 1], clickedLinks);
        clickedLinks.Clear();
        var boxWithoutLink = label.Block.GetBoxes(text.IndexOf("nhảy", StringComparison.Ordinal), 4)[0];
        player.Click(boxWithoutLink.MidX, boxWithoutLink.MidY);
        Assert.Empty(clickedLinks);

        static Link FindLink(string phrase) => new(text.IndexOf(phrase, StringComparison.Ordinal), phrase.Length, default);
    }
}
