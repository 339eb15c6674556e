using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LayoutTests
{
    /// <summary>Each case: a container of 400 x 300, and where its children lie: x, y, width x height.</summary>
    public static TheoryData<string, Node, string> Cases => new()
    {
        {
            "a row stands in the middle of its height, from the left",
            new Row { Gap = 10, Padding = (20, 0), Children = [Of(50, 40), Of(60, 20)] },
            "20,130 50x40 | 80,140 60x20"
        },
        {
            "what grows shares the rest by weight",
            new Row { Gap = 10, Children = [Of(80, 10), Growing(1), Growing(2)] },
            "0,145 80x10 | 90,150 100x0 | 200,150 200x0"
        },
        {
            "a limit binds one, the others share what that leaves",
            new Row { Children = [new Node { Grow = 1, MaxWidth = 40 }, Growing(1), Growing(1)] },
            "0,150 40x0 | 40,150 180x0 | 220,150 180x0"
        },
        {
            "left-over room between the children",
            new Row { Spread = true, Align = Anchor.Top, Children = [Of(50, 10), Of(50, 10), Of(50, 10)] },
            "0,0 50x10 | 175,0 50x10 | 350,0 50x10"
        },
        {
            "a column is as wide as it can, but keeps given widths in the middle",
            new Column { Gap = 5, Children = [new Node { Height = 20 }, Of(100, 30), Of(100, 30, Anchor.Right)] },
            "0,0 400x20 | 150,25 100x30 | 300,60 100x30"
        },
        {
            "a column's rest goes to what grows, its end to what stands last",
            new Column { Children = [Of(10, 50), Growing(1), Of(10, 50)] },
            "195,0 10x50 | 0,50 400x200 | 195,250 10x50"
        },
        {
            "margins keep room free, offsets and floating children take none",
            new Row
            {
                Align = Anchor.TopLeft,
                Children =
                [
                    new Node { Size = 50, Margin = (5, 10, 15, 0) },
                    new Node { Size = 20, Floats = true, Anchor = Anchor.At(1, 0) },
                    new Node { Size = 50, Offset = new Vector2(3, -4) },
                ],
            },
            "5,10 50x50 | 390,-10 20x20 | 73,-4 50x50"
        },
        {
            "hidden children keep their room, those switched off give it up",
            new Row { Align = Anchor.TopLeft, Children = [Of(30, 10), new Node { Size = 10, Visible = false }, Off(), Of(30, 10)] },
            "0,0 30x10 | 30,0 10x10 | - | 40,0 30x10"
        },
        {
            "texts give way before they overflow, those of given width do not",
            new Row { Align = Anchor.TopLeft, Children = [new Words(200, 100), Of(150, 10), new Words(150, 100)] },
            "0,0 133x20 | 133,0 150x10 | 283,0 116x20"
        },
        {
            "a growing text gives way to the others",
            new Row { Align = Anchor.TopLeft, Children = [new Words(380, 90) { Grow = 1 }, new Words(150, 100)] },
            "0,0 250x20 | 250,0 150x10"
        },
        {
            "a longer text moves what is below it",
            new Column { Children = [new Words(900, 50), Of(400, 10)] },
            "0,0 400x30 | 0,30 400x10"
        },
        {
            "a row that wraps",
            new Row { Wraps = true, Gap = 10, Align = Anchor.Top, Children = [Of(200, 30), Of(150, 10), Of(100, 20)] },
            "20,0 200x30 | 230,0 150x10 | 150,40 100x20"
        },
        {
            "lines that wrap share left-over height, up to their children's limits",
            new Row
            {
                Wraps = true,
                Spread = true,
                Gap = 20,
                Align = Anchor.FillLeft,
                Children = [new Node { Width = 300, MinHeight = 30, MaxHeight = 60 }, new Node { Width = 300, MinHeight = 50 }],
            },
            "0,0 300x60 | 0,80 300x150"
        },
        {
            "what is enlarged is laid out in less room",
            new Enlarged { ContentHeight = 100, MaxScale = 2, Children = [new Node()] },
            "0,0 200x150"
        },
        {
            "a grid's rows are as high as their highest cell",
            new Grid { Columns = 3, Gap = 20, Align = Anchor.Top, Children = [Of(50, 40), Of(50, 70), Of(50, 10), Of(50, 10)] },
            "35,0 50x40 | 175,0 50x70 | 315,0 50x10 | 35,90 50x10"
        },
        {
            "a grid with cells of one width has as many columns as fit",
            new Grid { CellWidth = 100, Gap = 20, Align = Anchor.TopLeft, Children = [Of(50, 40), Of(50, 40), Of(50, 40), Of(50, 40)] },
            "0,0 50x40 | 120,0 50x40 | 240,0 50x40 | 0,60 50x40"
        },
        {
            "anchors in a box",
            new Box
            {
                Padding = 10,
                Children =
                [
                    new Node(), Of(40, 20), Of(40, 20, Anchor.TopRight), new Node { Height = 30, Anchor = Anchor.FillBottom },
                    new Node { Width = 30, Anchor = Anchor.FillLeft, Margin = (0, 50) },
                    new Node { Size = 20, Anchor = Anchor.At(0.25f, 1) },
                ],
            },
            "10,10 380x280 | 180,140 40x20 | 350,10 40x20 | 10,260 380x30 | 10,60 30x180 | 95,280 20x20"
        },
    };

    [Theory]
    [MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void Children_lie_where_they_should(string what, Node container, string expected)
    {
        container.Arrange(Vector2.Zero, new Vector2(400, 300));
        Assert.Equal($"{what}: {expected}", $"{what}: {Places(container)}");
    }

    [Fact]
    public void Containers_are_as_large_as_their_content_within_their_limits()
    {
        var panel = new Column { Padding = 20, Gap = 10, Children = [Of(100, 50), new Row { Children = [Of(70, 10), Of(80, 20)] }] };
        Assert.Equal(new Vector2(190, 120), panel.Measure(new Vector2(1000, float.PositiveInfinity)));
        panel.MaxHeight = 90;
        panel.MinWidth = 300;
        Assert.Equal(new Vector2(300, 90), panel.Measure(new Vector2(1000, float.PositiveInfinity)));
    }

    [Fact]
    public void A_change_deep_below_moves_what_depends_on_it_and_measures_nothing_else()
    {
        var text = new Words(100, 10);
        var still = new Words(100, 10);
        var last = Of(10, 10);
        var root = new Column { Children = [new Row { Children = [new Column { Children = [text] }] }, still, last] };
        root.Arrange(Vector2.Zero, new Vector2(400, 300));
        Assert.Equal(20, last.Frame.Top);
        var asked = still.Asked;

        text.Length = 800;
        Assert.True(root.IsStale);
        root.Arrange(Vector2.Zero, new Vector2(400, 300));
        Assert.Equal(30, last.Frame.Top);
        Assert.Equal(asked, still.Asked);
        Assert.False(root.IsStale);
    }

    [Fact]
    public void Animations_move_a_node_around_its_pivot_without_a_new_layout()
    {
        var child = new Node { Width = 100, Height = 50, Anchor = Anchor.TopLeft, Offset = new Vector2(10, 20) };
        var root = new Box { Children = [child] };
        root.Arrange(Vector2.Zero, new Vector2(400, 300));

        child.Scale = new Vector2(2);
        child.Rotation = 90;
        child.Position = new Vector2(5, 0);
        Assert.False(root.IsStale);
        Near(new Vector2(65, 45), child.ToCanvas(new Vector2(50, 25)));
        Near(new Vector2(115, -55), child.ToCanvas(Vector2.Zero));
        Near(new Vector2(7, 9), child.FromCanvas(child.ToCanvas(new Vector2(7, 9))));

        child.MoveCenterTo(new Vector2(200, 100));
        Near(new Vector2(200, 100), child.Center);
    }

    [Fact]
    public void A_new_layout_allocates_nothing()
    {
        var text = new Words(100, 10);
        var grid = new Grid { Columns = 5, Gap = 8 };
        for (var i = 0; i < 40; i++)
        {
            grid.Add(new Row { Children = [Of(20, 20), new Words(50, 10) { Grow = 1 }] });
        }

        var root = new Column { Children = [new Row { Spread = true, Children = [text, Of(30, 30)] }, grid] };
        Relayout(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Relayout(50);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Relayout(int times)
        {
            for (var i = 0; i < times; i++)
            {
                text.Length = 100 + (i % 7 * 50);
                root.Arrange(Vector2.Zero, new Vector2(400, 300 + i));
            }
        }
    }

    private static Node Of(float width, float height, Anchor anchor = default) =>
        new() { Width = width, Height = height, Anchor = anchor };

    private static Node Growing(float weight) => new() { Grow = weight };

    private static Node Off() => new() { Size = 99, Active = false };

    private static string Places(Node container) => string.Join(" | ", container.ChildNodes.Select(static child => child.Active
        ? FormattableString.Invariant(
            $"{child.Frame.Left},{child.Frame.Top} {child.Frame.Width}x{child.Frame.Height}")
        : "-"));

    private static void Near(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} in place of {expected}");

    /// <summary>
    /// Is laid out as a text: its length in one line of height 10, or wrapped, down to its longest word.
    /// </summary>
    private sealed class Words(float length, float longestWord) : Node
    {
        private float length = length;

        public int Asked { get; private set; }

        public float Length
        {
            set => Change(ref length, value);
        }

        protected override Vector2 MeasureContent(Vector2 room)
        {
            Asked++;
            var width = Math.Max(Math.Min(room.X, length), longestWord);
            return new Vector2(width, 10 * MathF.Ceiling(length / width));
        }
    }
}
