/*
 * Tests scrolling by finger, wheel and code: flings, damping at the ends, nested views, snapping
 * and fading edges. Most tests put a ScrollView of known size at the top left of a
 * SimulatedPlayer, so that positions can be calculated, send input and compare ScrollPosition. How
 * long the finger rests before Up decides whether a drag ends in a fling. The frame rate test
 * drives a ScrollAxis directly, without a game, because the simulated player has a fixed frame
 * length.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class ScrollTests
{
    [Fact]
    public void Drag_on_a_button_scrolls_and_does_not_click_it()
    {
        var clicks = 0;
        var scroll = CreateVerticalScroll(new Button { Height = 3000, Clicked = () => clicks++ });
        using var player = new SimulatedPlayer(scroll);
        player.Drag(new Vector2(200, 800), new Vector2(200, 400), 40);
        // The finger rests for half a second before it is lifted, so no speed is left for a fling
        // and the position must stay near 400.
        player.WaitSeconds(0.5);
        Assert.Equal(400, scroll.ScrollPosition.Y, 25f);
        player.Up(200, 400);
        player.WaitSeconds(1);
        Assert.Equal(400, scroll.ScrollPosition.Y, 25f);
        Assert.Equal(0, clicks);
        // The same button does react to a plain click, which proves that the drag was what
        // suppressed the first one.
        player.Click(200, 400);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Touch_stops_a_fling_without_a_click()
    {
        var clicks = 0;
        var scroll = CreateVerticalScroll(new Button { Height = 30000, Clicked = () => clicks++ });
        using var player = new SimulatedPlayer(scroll);
        // 400 in 8 frames is 3000 per second, and the finger is lifted without a rest, so the view
        // flings on.
        player.Drag(new Vector2(200, 800), new Vector2(200, 400), 8);
        player.Up(200, 400);
        var positionAtRelease = scroll.ScrollPosition.Y;
        player.WaitFrames(10);
        Assert.True(scroll.ScrollPosition.Y > positionAtRelease + 100);
        Assert.True(scroll.IsFlinging);

        // This touch lands while the content is still moving. It has to stop the fling, and the
        // button under it must not take it as a click.
        player.Click(200, 400);
        var stopPosition = scroll.ScrollPosition.Y;
        player.WaitSeconds(0.5);
        Assert.Equal(stopPosition, scroll.ScrollPosition.Y, 5f);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void Edges_fade_only_where_more_content_follows_and_allocate_nothing()
    {
        var scroll = CreateVerticalScroll(new Node { Height = 3000, Fill = SKColors.Red });
        scroll.FadesEdges = true;
        using var player = new SimulatedPlayer(scroll);
        using var bitmap = new SKBitmap(400, 1000);
        using var canvas = new SKCanvas(bitmap);
        var painter = new Painter(player.Game.Pictures);

        // Paints the given number of frames into the shared bitmap and returns the bytes this
        // thread allocated meanwhile. Solid then reads the last painted frame: a pixel near each
        // edge and one in the middle, which count as solid with an alpha above 250.
        long Draw(int frames)
        {
            var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < frames; i++)
            {
                canvas.Clear();
                painter.Begin(canvas, null, 1);
                scroll.PaintAll(painter, SKRect.Create(400, 1000));
                painter.End();
            }

            return GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;
        }

        (bool Top, bool Middle, bool Bottom) Solid() =>
            (bitmap.GetPixel(200, 2).Alpha > 250, bitmap.GetPixel(200, 500).Alpha > 250, bitmap.GetPixel(200, 997).Alpha > 250);

        // At position 0 nothing is above, so only the bottom edge fades. The content of 3000 in a
        // view of 1000 can scroll to 2000, where only the top edge fades.
        Draw(1);
        Assert.Equal((true, true, false), Solid());
        scroll.ScrollTo(new Vector2(0, 1000), 0);
        // These 100 frames let one-time allocations happen before the measured 100 frames, which
        // must allocate nothing.
        Draw(100);
        Assert.Equal((false, true, false), Solid());
        Assert.Equal(0, Draw(100));
        scroll.ScrollTo(new Vector2(0, 2000), 0);
        Draw(1);
        Assert.Equal((false, true, true), Solid());
    }

    [Theory]
    [InlineData(200, 900)]
    [InlineData(900, 200)]
    public void Drag_beyond_an_end_is_damped_and_springs_back(float from, float to)
    {
        var scroll = CreateVerticalScroll(new Node { Height = 1100 });
        using var player = new SimulatedPlayer(scroll);
        player.Drag(new Vector2(200, from), new Vector2(200, to), 30);
        // The valid range is 0 to 100, because 1100 is shown in 1000. Dragging down gives a
        // negative position and dragging up one above 100, and the larger term is the distance
        // beyond the end: for -300 it is 300 against -400, for 400 it is 300 against -400.
        var overshoot = Math.Max(-scroll.ScrollPosition.Y, scroll.ScrollPosition.Y - 100);
        // The finger moves 700, so without damping the overshoot would be at least 600. The upper
        // limit of 450 shows that the drag is damped.
        Assert.InRange(overshoot, 100, 450);
        player.Up(200, to);
        player.WaitSeconds(1);
        Assert.Equal(to > from ? 0 : 100, scroll.ScrollPosition.Y);
    }

    [Fact]
    public void Content_that_fits_does_not_scroll()
    {
        var scroll = CreateVerticalScroll(new Node { Height = 300 });
        using var player = new SimulatedPlayer(scroll);
        player.Drag(new Vector2(200, 800), new Vector2(200, 400));
        Assert.Equal(0, scroll.ScrollPosition.Y);
    }

    [Fact]
    public void Nested_views_scroll_in_their_direction_and_pass_drags_on_at_their_end()
    {
        var wideNode = new Node { Width = 3000, Height = 500 };
        var horizontalScroll = new ScrollView { IsHorizontal = true, IsVertical = false, Height = 500, Content = wideNode };
        var innerScroll = new ScrollView { Height = 500, Content = new Node { Height = 700 } };
        var outerScroll = CreateVerticalScroll(new Column { Children = [horizontalScroll, innerScroll, new Node { Height = 3000 }] });
        using var player = new SimulatedPlayer(outerScroll);
        // The finger moves 300 sideways and 30 down. The horizontal view takes the drag and the
        // outer one must not move at all.
        Drag(new Vector2(600, 200), new Vector2(300, 230));
        Assert.True(horizontalScroll.ScrollPosition.X > 200 && outerScroll.ScrollPosition.Y == 0);
        // This drag starts on the horizontal view too, but is nearly vertical, so it has to go to
        // the outer view.
        Drag(new Vector2(300, 400), new Vector2(310, 200));
        Assert.True(outerScroll.ScrollPosition.Y > 100);

        outerScroll.ScrollTo(Vector2.Zero, 0);
        // 999 is beyond the end and is cut to 700 - 500 = 200. The inner view now has nothing left
        // to scroll in the direction of the next drag.
        innerScroll.ScrollTo(new Vector2(0, 999), 0);
        Assert.Equal(200, innerScroll.ScrollPosition.Y);
        Drag(new Vector2(300, 900), new Vector2(300, 700));
        Assert.Equal(200, innerScroll.ScrollPosition.Y);
        Assert.True(outerScroll.ScrollPosition.Y > 100);

        // Rests before lifting to avoid a fling, and waits afterwards so that one drag does not
        // influence the next.
        void Drag(Vector2 from, Vector2 to)
        {
            player.Drag(from, to, 20);
            player.WaitSeconds(0.3);
            player.Up(to.X, to.Y);
            player.WaitSeconds(0.3);
        }
    }

    [Fact]
    public void Wheel_scrolls_the_view_under_it_and_at_its_end_the_outer_one()
    {
        var innerScroll = new ScrollView { Height = 500, Content = new Node { Height = 600 } };
        var outerScroll = CreateVerticalScroll(new Column { Children = [innerScroll, new Node { Height = 3000 }] });
        using var player = new SimulatedPlayer(outerScroll);
        Turn(-1);
        // The inner view can scroll by just 600 - 500 = 100. The first notch uses that up without
        // passing anything on, and the second one moves the outer view.
        Assert.Equal((100, 0), (innerScroll.ScrollPosition.Y, outerScroll.ScrollPosition.Y));
        Turn(-1);
        Assert.True(outerScroll.ScrollPosition.Y > 100);

        void Turn(float notches)
        {
            player.Input.Wheel(new Vector2(300, 300), new Vector2(0, notches));
            player.WaitSeconds(0.5);
        }
    }

    [Fact]
    public void Snapping_view_stops_with_a_child_in_its_middle()
    {
        var snappedIndices = new List<int>();
        var scroll = CreateSnappingScroll();
        scroll.Snapped = snappedIndices.Add;
        var content = scroll.Content!;
        using var player = new SimulatedPlayer(scroll);
        // The first child is 600 wide, so without a shift its centre would be at 300. The snapping
        // view has to leave room before it to bring it to 500.
        Assert.Equal(500, content.Nodes[0].Center.X, 1f);

        // A short fling moves to the next child, and a slow short drag returns to the present one.
        player.Drag(new Vector2(500, 100), new Vector2(400, 100), 4);
        player.Up(400, 100);
        player.WaitSeconds(1);
        Assert.Equal(500, content.Nodes[1].Center.X, 1f);
        // The same 100 units take 60 frames instead of 4, followed by a rest. Children are 620
        // apart, so 100 is less than half the way and the view returns.
        player.Drag(new Vector2(500, 100), new Vector2(400, 100), 60);
        player.WaitSeconds(0.5);
        player.Up(400, 100);
        player.WaitSeconds(1);
        Assert.Equal((1, 500), (scroll.CurrentIndex, MathF.Round(content.Nodes[1].Center.X)));

        scroll.SnapTo(4);
        player.WaitSeconds(1);
        Assert.Equal(500, content.Nodes[4].Center.X, 1f);
        // SnapTo(4) from child 1 also reports 2 and 3 on the way. The drag that returned to child
        // 1 reports nothing.
        Assert.Equal([1, 2, 3, 4], snappedIndices);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 10)]
    [InlineData(-3, 1)]
    [InlineData(3, 40)]
    public void Wheel_notch_moves_a_snapping_view_by_one_child_also_in_small_parts(int notches, int partsPerNotch)
    {
        var scroll = CreateSnappingScroll();
        using var player = new SimulatedPlayer(scroll);
        // Positive notches lower the index, so these cases start at the last child and negative
        // ones at the first. That leaves room for three steps: 4 becomes 1, and 0 becomes 3.
        scroll.SnapTo(notches > 0 ? 4 : 0);
        player.WaitSeconds(1);
        var previousIndex = scroll.CurrentIndex;
        for (var i = 0; i < Math.Abs(notches) * partsPerNotch; i++)
        {
            // Touchpads also send events without a movement in this direction.
            player.Input.Wheel(new Vector2(500, 100), new Vector2(0, (float)Math.Sign(notches) / partsPerNotch));
            // An event without movement must neither count as a notch nor discard the parts
            // collected so far.
            player.Input.Wheel(new Vector2(500, 100), Vector2.Zero);
            player.WaitSeconds(0.02);
        }

        player.WaitSeconds(1);
        Assert.Equal(previousIndex - notches, scroll.CurrentIndex);
    }

    [Fact]
    public void Fling_distance_does_not_depend_on_the_frame_rate()
    {
        var distances = new List<float>();
        foreach (var frameSeconds in (float[])[1 / 30f, 1 / 60f, 1 / 144f])
        {
            // The end is far beyond the reach of the fling, so it cannot shorten the distance.
            var axis = new ScrollAxis { MaxPosition = 100000, ViewLength = 1000 };
            axis.Hold();
            for (var time = 0f; time < 0.2f; time += frameSeconds)
            {
                // The pull is scaled with the frame time, so the finger moves at 2000 per second
                // at 30, 60 and 144 frames per second alike.
                axis.Pull(2000 * frameSeconds);
                axis.Tick(frameSeconds);
            }

            var releasePosition = axis.Position;
            axis.Release();
            // The limit of 5 seconds keeps the loop finite if the axis does not come to rest.
            for (var time = 0f; time < 5 && !axis.IsAtRest; time += frameSeconds)
            {
                axis.Tick(frameSeconds);
            }

            distances.Add(axis.Position - releasePosition);
        }

        // The distances may differ from the one at 30 frames per second by 3 percent.
        Assert.All(distances, distance => Assert.Equal(distances[0], distance, distances[0] * 0.03f));
        Assert.InRange(distances[0], 800, 1100);
    }

    private static ScrollView CreateVerticalScroll(Node content) =>
        new() { Width = 1080, Height = 1000, Anchor = Anchor.TopLeft, Content = content };

    private static ScrollView CreateSnappingScroll()
    {
        var content = new Row { Gap = 20 };
        for (var i = 0; i < 5; i++)
        {
            content.Add(new Node { Width = 600, Height = 300 });
        }

        return new ScrollView
        {
            Width = 1000,
            Height = 300,
            Anchor = Anchor.TopLeft,
            IsHorizontal = true,
            IsVertical = false,
            Snaps = true,
            Content = content,
        };
    }
}
