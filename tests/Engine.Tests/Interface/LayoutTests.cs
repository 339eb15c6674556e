using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LayoutTests
{
    /// <summary>
    /// Each case has a container of 400 x 300, and the expected "x,y width x height" of its children.
    /// </summary>
    public static TheoryData<string, Node, string> Cases => new()
    {
        {
            "a row centres its children in its height",
            new Row { Gap = 10, Padding = (20, 0), Children = [NodeOfSize(50, 40), NodeOfSize(60, 20)] },
            "20,130 50x40 | 80,140 60x20"
        },
        {
            "growing children share the rest by weight",
            new Row { Gap = 10, Children = [NodeOfSize(80, 10), GrowingNode(1), GrowingNode(2)] },
            "0,145 80x10 | 90,150 100x0 | 200,150 200x0"
        },
        {
            "a growing child with a maximum leaves the rest to the others",
            new Row { Children = [new Node { Grow = 1, MaxWidth = 40 }, GrowingNode(1), GrowingNode(1)] },
            "0,150 40x0 | 40,150 180x0 | 220,150 180x0"
        },
        {
            "SpreadsChildren puts left-over room between the children",
            new Row { SpreadsChildren = true, Align = Anchor.Top, Children = [NodeOfSize(50, 10), NodeOfSize(50, 10), NodeOfSize(50, 10)] },
            "0,0 50x10 | 175,0 50x10 | 350,0 50x10"
        },
        {
            "a column stretches children without a width and centres the others",
            new Column { Gap = 5, Children = [new Node { Height = 20 }, NodeOfSize(100, 30), NodeOfSize(100, 30, Anchor.Right)] },
            "0,0 400x20 | 150,25 100x30 | 300,60 100x30"
        },
        {
            "a growing child of a column takes the left-over height",
            new Column { Children = [NodeOfSize(10, 50), GrowingNode(1), NodeOfSize(10, 50)] },
            "195,0 10x50 | 0,50 400x200 | 195,250 10x50"
        },
        {
            "margins take room, but offsets and floating children don't",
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
            "invisible children take room, but inactive ones don't",
            new Row
            {
                Align = Anchor.TopLeft,
                Children = [NodeOfSize(30, 10), new Node { Size = 10, Visible = false }, InactiveNode(), NodeOfSize(30, 10)],
            },
            "0,0 30x10 | 30,0 10x10 | - | 40,0 30x10"
        },
        {
            "children without a width shrink, but the others don't",
            new Row { Align = Anchor.TopLeft, Children = [new FakeText(200, 100), NodeOfSize(150, 10), new FakeText(150, 100)] },
            "0,0 133x20 | 133,0 150x10 | 283,0 116x20"
        },
        {
            "a growing child shrinks before the others",
            new Row { Align = Anchor.TopLeft, Children = [new FakeText(380, 90) { Grow = 1 }, new FakeText(150, 100)] },
            "0,0 250x20 | 250,0 150x10"
        },
        {
            "a text with two lines moves the child below it",
            new Column { Children = [new FakeText(900, 50), NodeOfSize(400, 10)] },
            "0,0 400x30 | 0,30 400x10"
        },
        {
            "a row that wraps",
            new Row
            {
                Wraps = true,
                Gap = 10,
                Align = Anchor.Top,
                Children = [NodeOfSize(200, 30), NodeOfSize(150, 10), NodeOfSize(100, 20)],
            },
            "20,0 200x30 | 230,0 150x10 | 150,40 100x20"
        },
        {
            "lines of a row that wraps share left-over height, up to the maximum of their children",
            new Row
            {
                Wraps = true,
                SpreadsChildren = true,
                Gap = 20,
                Align = Anchor.FillLeft,
                Children = [new Node { Width = 300, MinHeight = 30, MaxHeight = 60 }, new Node { Width = 300, MinHeight = 50 }],
            },
            "0,0 300x60 | 0,80 300x150"
        },
        {
            "the content of a scaling box is laid out in less room",
            new ScalingBox { ContentHeight = 100, MaxScale = 2, Children = [new Node()] },
            "0,0 200x150"
        },
        {
            "the rows of a grid are as high as their highest child",
            new Grid
            {
                Columns = 3,
                Gap = 20,
                Align = Anchor.Top,
                Children = [NodeOfSize(50, 40), NodeOfSize(50, 70), NodeOfSize(50, 10), NodeOfSize(50, 10)],
            },
            "35,0 50x40 | 175,0 50x70 | 315,0 50x10 | 35,90 50x10"
        },
        {
            "a grid with a width for its cells has as many columns as fit",
            new Grid
            {
                CellWidth = 100,
                Gap = 20,
                Align = Anchor.TopLeft,
                Children = [NodeOfSize(50, 40), NodeOfSize(50, 40), NodeOfSize(50, 40), NodeOfSize(50, 40)],
            },
            "0,0 50x40 | 120,0 50x40 | 240,0 50x40 | 0,60 50x40"
        },
        {
            "anchors in a box",
            new Box
            {
                Padding = 10,
                Children =
                [
                    new Node(), NodeOfSize(40, 20), NodeOfSize(40, 20, Anchor.TopRight),
                    new Node { Height = 30, Anchor = Anchor.FillBottom },
                    new Node { Width = 30, Anchor = Anchor.FillLeft, Margin = (0, 50) },
                    new Node { Size = 20, Anchor = Anchor.At(0.25f, 1) },
                ],
            },
            "10,10 380x280 | 180,140 40x20 | 350,10 40x20 | 10,260 380x30 | 10,60 30x180 | 95,280 20x20"
        },
    };

    [Theory]
    [MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void Containers_place_their_children(string description, Node container, string expected)
    {
        container.Arrange(Vector2.Zero, new Vector2(400, 300));
        Assert.Equal($"{description}: {expected}", $"{description}: {DescribeFrames(container)}");
    }

    [Fact]
    public void Containers_measure_their_content_within_minimum_and_maximum()
    {
        var row = new Row { Children = [NodeOfSize(70, 10), NodeOfSize(80, 20)] };
        var panel = new Column { Padding = 20, Gap = 10, Children = [NodeOfSize(100, 50), row] };
        Assert.Equal(new Vector2(190, 120), panel.Measure(new Vector2(1000, float.PositiveInfinity)));
        panel.MaxHeight = 90;
        panel.MinWidth = 300;
        Assert.Equal(new Vector2(300, 90), panel.Measure(new Vector2(1000, float.PositiveInfinity)));
    }

    [Fact]
    public void Change_of_a_node_measures_only_its_own_branch_again()
    {
        var text = new FakeText(100, 10);
        var unchangedText = new FakeText(100, 10);
        var lastNode = NodeOfSize(10, 10);
        var root = new Column { Children = [new Row { Children = [new Column { Children = [text] }] }, unchangedText, lastNode] };
        root.Arrange(Vector2.Zero, new Vector2(400, 300));
        Assert.Equal(20, lastNode.Frame.Top);
        var measureCount = unchangedText.MeasureCount;

        text.Length = 800;
        Assert.True(root.IsLayoutStale);
        root.Arrange(Vector2.Zero, new Vector2(400, 300));
        Assert.Equal(30, lastNode.Frame.Top);
        Assert.Equal(measureCount, unchangedText.MeasureCount);
        Assert.False(root.IsLayoutStale);
    }

    [Fact]
    public void Position_scale_and_rotation_transform_a_node_without_a_new_layout()
    {
        var child = new Node { Width = 100, Height = 50, Anchor = Anchor.TopLeft, Offset = new Vector2(10, 20) };
        var root = new Box { Children = [child] };
        root.Arrange(Vector2.Zero, new Vector2(400, 300));

        child.Scale = new Vector2(2);
        child.Rotation = 90;
        child.Position = new Vector2(5, 0);
        Assert.False(root.IsLayoutStale);
        AssertNear(new Vector2(65, 45), child.ToCanvas(new Vector2(50, 25)));
        AssertNear(new Vector2(115, -55), child.ToCanvas(Vector2.Zero));
        AssertNear(new Vector2(7, 9), child.FromCanvas(child.ToCanvas(new Vector2(7, 9))));

        child.MoveCenterTo(new Vector2(200, 100));
        AssertNear(new Vector2(200, 100), child.Center);
    }

    [Fact]
    public void Layout_allocates_nothing()
    {
        var text = new FakeText(100, 10);
        var grid = new Grid { Columns = 5, Gap = 8 };
        for (var i = 0; i < 40; i++)
        {
            grid.Add(new Row { Children = [NodeOfSize(20, 20), new FakeText(50, 10) { Grow = 1 }] });
        }

        var root = new Column { Children = [new Row { SpreadsChildren = true, Children = [text, NodeOfSize(30, 30)] }, grid] };
        Relayout(3);
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        Relayout(50);
        Assert.Equal(allocatedBefore, GC.GetAllocatedBytesForCurrentThread());

        void Relayout(int times)
        {
            for (var i = 0; i < times; i++)
            {
                text.Length = 100 + (i % 7 * 50);
                root.Arrange(Vector2.Zero, new Vector2(400, 300 + i));
            }
        }
    }

    private static Node NodeOfSize(float width, float height, Anchor anchor = default) =>
        new() { Width = width, Height = height, Anchor = anchor };

    private static Node GrowingNode(float weight) => new() { Grow = weight };

    private static Node InactiveNode() => new() { Size = 99, Active = false };

    private static string DescribeFrames(Node container) => string.Join(" | ", container.ChildNodes.Select(static child => child.Active
        ? FormattableString.Invariant(
            $"{child.Frame.Left},{child.Frame.Top} {child.Frame.Width}x{child.Frame.Height}")
        : "-"));

    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} in place of {expected}");

    /// <summary>
    /// A node that measures itself like a text with a length and a longest word: in one line of height 10, or in more.
    /// </summary>
    private sealed class FakeText(float length, float longestWord) : Node
    {
        private float length = length;

        public int MeasureCount { get; private set; }

        public float Length
        {
            set => SetLayoutField(ref length, value);
        }

        protected override Vector2 MeasureContent(Vector2 room)
        {
            MeasureCount++;
            var width = Math.Max(Math.Min(room.X, length), longestWord);
            return new Vector2(width, 10 * MathF.Ceiling(length / width));
        }
    }
}
