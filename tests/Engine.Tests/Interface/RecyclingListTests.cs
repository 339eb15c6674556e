/*
 * Checks that a RecyclingList inside a ScrollView shows the right items with few nodes, keeps them
 * steady while scrolling and follows a lower count. Each test jumps with ScrollTo, runs frames so
 * that the list can rearrange itself, and then looks at the active Item nodes. Item remembers the
 * index it was last bound to, which reveals a node that was reused without being updated.
 * CreateItem counts the nodes that are really created.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class RecyclingListTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so the count starts at 0 every
    /// time.
    /// </summary>
    private int createdCount;

    [Theory]
    [InlineData(1, 100)]
    [InlineData(1, float.NaN)]
    [InlineData(5, 100)]
    [InlineData(5, float.NaN)]
    public void Long_list_creates_nodes_only_for_visible_items(int columns, float height)
    {
        // With NaN as ItemHeight the height comes from Item.MeasureContent, which is 100 here.
        // Both variants must therefore end in the same layout.
        var list = new RecyclingList<Item>(CreateItem, static (item, index) => item.Index = index)
        {
            Columns = columns,
            ItemHeight = height,
            Gap = 10,
            Count = 5000,
        };
        var scroll = new ScrollView { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = list };
        using var player = new SimulatedPlayer(scroll);
        // Far jumps to the middle and the last item, then back up, then a step to the neighbour,
        // which with five columns lies in the same row.
        foreach (var index in (int[])[0, 1200, 4999, 40, 41])
        {
            list.ScrollTo(index, 0);
            player.WaitFrames();
            var item = list.FindNode(index);
            Assert.NotNull(item);
            Assert.Equal(index, item.Index);
            Assert.True(item.Frame.Height is 100, $"{item.Frame}");
            // An item of height 100 is completely inside the view of 1000 if its centre is between
            // 50 and 950.
            Assert.InRange(item.Center.Y, 50, 950);
        }

        // A row takes 110 with its gap, so about 1000 / 110 = 9 rows fit, plus some at the edges.
        // The count covers all five jumps, so it stays this low only if nodes are reused. Five
        // columns allow 45 to 65 nodes.
        Assert.InRange(createdCount, 9 * columns, 13 * columns);

        // The visible rows show consecutive items, each at its position.
        var visibleItems = list.Nodes.OfType<Item>().Where(static item => item.Active).OrderBy(static item => item.Index).ToList();
        for (var i = 1; i < visibleItems.Count; i++)
        {
            Assert.Equal(visibleItems[i - 1].Index + 1, visibleItems[i].Index);
            // An index divisible by the column count starts a row, 100 + 10 below the previous
            // item. With five columns, item 40 is 110 below item 39, and item 41 has the same top
            // as item 40.
            Assert.Equal(visibleItems[i].Index % columns == 0 ? 110 : 0, visibleItems[i].Frame.Top - visibleItems[i - 1].Frame.Top);
        }
    }

    [Fact]
    public void Visible_items_do_not_jump_when_unmeasured_rows_scroll_into_view()
    {
        // Heights vary from 60 to 259. Item 250, for example, gets 60 + 9250 % 200 = 110.
        var list = new RecyclingList<Item>(CreateItem, static (item, index) => item.Show(index, 60 + (index * 37 % 200)))
        {
            Gap = 10,
            Count = 300,
        };
        var scroll = new ScrollView { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = list };
        using var player = new SimulatedPlayer(scroll);
        list.ScrollTo(250, 0);
        player.WaitFrames();
        for (var i = 0; i < 200 && scroll.ScrollPosition.Y > 0; i++)
        {
            // An item between 200 and 800 is still in the view of 1000 after it has moved by 50,
            // so FindNode can return it afterwards.
            var trackedItem = list.Nodes.OfType<Item>().First(static item => item is { Active: true, Center.Y: > 200 and < 800 });
            var (index, before) = (trackedItem.Index, trackedItem.Center.Y);
            scroll.ScrollTo(scroll.ScrollPosition - new Vector2(0, 50), 0);
            player.WaitFrames();
            Assert.Equal(before + 50, list.FindNode(index)!.Center.Y, 1f);
        }
    }

    [Fact]
    public void Lower_count_removes_items_and_corrects_the_scroll_position()
    {
        var list = new RecyclingList<Item>(CreateItem, static (item, index) => item.Index = index) { ItemHeight = 100, Count = 50 };
        var scroll = new ScrollView { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = list };
        using var player = new SimulatedPlayer(scroll);
        scroll.ScrollTo(new Vector2(0, 4000), 0);
        player.WaitFrames();
        list.Count = 3;
        player.WaitSeconds(1);
        Assert.Equal(0, scroll.ScrollPosition.Y);
        // The list may keep unused nodes that are inactive, and its node order need not be the
        // item order. Hence the filter and the sorting.
        Assert.Equal([0, 1, 2], list.Nodes.OfType<Item>().Where(static item => item.Active).Select(static item => item.Index).Order());
        list.Count = 0;
        player.WaitFrames();
        Assert.DoesNotContain(list.Nodes, static node => node.Active);
    }

    private Item CreateItem()
    {
        createdCount++;
        return new Item();
    }

    private sealed class Item : Node
    {
        private float itemHeight = 100;

        public int Index { get; set; }

        public void Show(int index, float height)
        {
            Index = index;
            // The new height takes effect through MeasureContent, which returns this field.
            SetLayoutField(ref itemHeight, height);
        }

        protected override Vector2 MeasureContent(Vector2 room) => new(room.X, itemHeight);
    }
}
