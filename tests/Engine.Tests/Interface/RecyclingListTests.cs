using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class RecyclingListTests
{
    private int made;

    [Theory]
    [InlineData(1, 100)]
    [InlineData(1, float.NaN)]
    [InlineData(5, 100)]
    [InlineData(5, float.NaN)]
    public void Thousands_of_items_need_only_the_nodes_one_can_see(int columns, float height)
    {
        var list = new RecyclingList<Item>(Make, static (item, index) => item.Index = index)
        {
            Columns = columns,
            ItemHeight = height,
            Gap = 10,
            Count = 5000,
        };
        var scroll = new Scroll { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = list };
        using var player = new Player(scroll);
        foreach (var index in (int[])[0, 1200, 4999, 40, 41])
        {
            list.ScrollTo(index, 0);
            player.Wait();
            var item = list.Shown(index);
            Assert.NotNull(item);
            Assert.Equal(index, item.Index);
            Assert.True(item.Frame.Height is 100, $"{item.Frame}");
            Assert.InRange(item.Center.Y, 50, 950);
        }

        Assert.InRange(made, 9 * columns, 13 * columns);

        // The visible rows show consecutive items, each in its place.
        var shown = list.Nodes.OfType<Item>().Where(static item => item.Active).OrderBy(static item => item.Index).ToList();
        for (var i = 1; i < shown.Count; i++)
        {
            Assert.Equal(shown[i - 1].Index + 1, shown[i].Index);
            Assert.Equal(shown[i].Index % columns == 0 ? 110 : 0, shown[i].Frame.Top - shown[i - 1].Frame.Top);
        }
    }

    [Fact]
    public void Items_of_their_own_height_do_not_jump_while_one_scrolls_up_into_the_unknown()
    {
        var list = new RecyclingList<Item>(Make, static (item, index) => item.Show(index, 60 + (index * 37 % 200)))
        {
            Gap = 10,
            Count = 300,
        };
        var scroll = new Scroll { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = list };
        using var player = new Player(scroll);
        list.ScrollTo(250, 0);
        player.Wait();
        for (var i = 0; i < 200 && scroll.ScrollPosition.Y > 0; i++)
        {
            var witness = list.Nodes.OfType<Item>().First(static item => item is { Active: true, Center.Y: > 200 and < 800 });
            var (index, before) = (witness.Index, witness.Center.Y);
            scroll.ScrollTo(scroll.ScrollPosition - new Vector2(0, 50), 0);
            player.Wait();
            Assert.Equal(before + 50, list.Shown(index)!.Center.Y, 1f);
        }
    }

    [Fact]
    public void A_shorter_list_lets_go_of_what_is_gone()
    {
        var list = new RecyclingList<Item>(Make, static (item, index) => item.Index = index) { ItemHeight = 100, Count = 50 };
        var scroll = new Scroll { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = list };
        using var player = new Player(scroll);
        scroll.ScrollTo(new Vector2(0, 4000), 0);
        player.Wait();
        list.Count = 3;
        player.Seconds(1);
        Assert.Equal(0, scroll.ScrollPosition.Y);
        Assert.Equal([0, 1, 2], list.Nodes.OfType<Item>().Where(static item => item.Active).Select(static item => item.Index).Order());
        list.Count = 0;
        player.Wait();
        Assert.DoesNotContain(list.Nodes, static node => node.Active);
    }

    private Item Make()
    {
        made++;
        return new Item();
    }

    private sealed class Item : Node
    {
        private float wish = 100;

        public int Index { get; set; }

        public void Show(int index, float height)
        {
            Index = index;
            Change(ref wish, height);
        }

        protected override Vector2 MeasureContent(Vector2 room) => new(room.X, wish);
    }
}
