using global::Utils;

namespace Game.Tests.Interface;

public sealed class ScrollTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly Engine.Game game;
    private readonly ScrollView scroll;
    private readonly Node[] items = [.. Enumerable.Range(0, 20).Select(static _ => new Node { Width = 200, Height = 300 })];

    public ScrollTests()
    {
        game = host.Game;
        scroll = new ScrollView
        {
            Width = 400,
            Height = 1000,
            Anchor = Anchor.Middle,
            Content = new Grid { Columns = 2, Children = items },
        };
        game.Interface.Add(scroll);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 850)]
    [InlineData(19, 2000)]
    public void ScrollToCenter_moves_an_item_as_close_to_the_middle_as_possible(int index, float expected)
    {
        UtilityGame.ScrollToCenter(scroll, items[index], 1, 0.25f);
        for (var i = 0; i < 30; i++)
        {
            game.RunFrame(0.01);
        }

        Assert.Equal(expected, scroll.ScrollPosition.Y, 1f);
        UtilityGame.ScrollToCenter(scroll, items[index], 1, 0);
        Assert.Equal(expected, scroll.ScrollPosition.Y, 1f);
    }

    [Theory]
    [InlineData(0, 0)]     // row 1 of 10, less two
    [InlineData(7, 400)]   // row 4, less two
    [InlineData(11, 1600)] // row 6, and two
    [InlineData(19, 2000)]
    [InlineData(-1, 0)]    // not in the grid
    public void ScrollTo_brings_an_item_of_a_grid_into_view(int index, float expected)
    {
        scroll.ScrollTo(index < 0 ? new Node() : items[index], items, 2);
        Assert.Equal(expected, scroll.Destination.Y, 1f);
        scroll.ScrollToTop(0);
        Assert.Equal(0, scroll.ScrollPosition.Y);
    }

    [Theory]
    [InlineData(0, 4, 0)]
    [InlineData(4, 4, 1)]
    [InlineData(5, 4, 2)]
    public void GetRow_returns_the_number_of_rows(int items, int columns, int rows) =>
        Assert.Equal(rows, ScrollRectExtension.GetRow(items, columns));

    [Fact]
    public void Positions_and_bounds_of_items_take_scrolling_into_account()
    {
        scroll.ScrollTo(new Vector2(0, 500), 0);
        Assert.Equal(new Vector2(200, 900), ScrollRectService.GetAnchoredPosition(scroll, scroll.Content!, items[7]));
        Assert.Equal(new SkiaSharp.SKRect(200, 400, 400, 700), UtilityGame.TransformBoundsTo(items[7], scroll));
        Assert.True(UtilityGame.IsItemVisibleInScroll(540, 740, items[7]));
        Assert.False(UtilityGame.IsItemVisibleInScroll(541, 740, items[7]));
        Assert.False(UtilityGame.IsItemVisibleInScroll(540, 739, items[7]));
    }

    [Fact]
    public void Dragging_a_DragHandler_moves_the_scroll_view()
    {
        var handle = new DragHandler { Size = 300, Anchor = Anchor.TopLeft, MainScroll = scroll };
        game.Interface.Add(handle);
        game.Input.Down(new Vector2(100, 250), 1);
        for (var y = 240; y >= 50; y -= 10)
        {
            game.RunFrame(0.01);
            game.Input.Move(new Vector2(100, y), 1);
        }

        game.RunFrame(0.01);
        Assert.True(handle.IsDragging);
        Assert.InRange(scroll.ScrollPosition.Y, 150, 200);
        game.Input.Up(new Vector2(100, 50), 1);
        game.RunFrame(0.01);
        Assert.False(handle.IsDragging);
    }

    public void Dispose() => host.Dispose();
}
