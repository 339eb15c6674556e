using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class ChaosTests
{
    /// <summary>
    /// The views destroy, hide, move, lock and rebuild themselves and each other when they are touched.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Nothing_that_views_do_while_they_are_touched_breaks_the_interface(int seed)
    {
        var faults = new List<string>();
        Log.Written += Listen;
        using var player = new Player();
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        var painter = new Painter(player.Game.Pictures);
        var random = new Random(seed);
        var root = player.Game.Interface;
        var all = new List<Node>();
        var places = new Vector2[3];
        var changes = 0;
        try
        {
            for (var step = 0; step < 3000; step++)
            {
                Touch();
                if (step % 5 == 0)
                {
                    Change();
                }

                if (step % 20 == 0)
                {
                    player.Game.Canvas.Fit(random.Next(1, 2000), random.Next(1, 2000));
                    painter.Begin(surface.Canvas, null, 0.1f);
                    root.Draw(painter);
                    Assert.Equal(0, painter.Depth);
                    painter.End();
                }

                player.Wait();
                Assert.False(root.IsStale);
            }

            Assert.Empty(faults);
            Assert.True(changes > 630, $"The player hit too little: {changes - 600}");

            // Once no finger touches them, all nodes return to their normal size and place.
            for (var finger = 0; finger < 3; finger++)
            {
                player.Input.Cancel(finger);
            }

            player.Seconds(3);
            foreach (var node in all)
            {
                Assert.True(!node.IsActive || (node.ExtraScale == 1 && (node.Parent is Scroll || node.ExtraOffset.Length() < 0.01f)));
            }
        }
        finally
        {
            Log.Written -= Listen;
        }

        void Listen(LogLevel level, string text)
        {
            if (level != LogLevel.Info && !text.StartsWith("There is no picture", StringComparison.Ordinal))
            {
                faults.Add(text);
            }
        }

        void Touch()
        {
            // Most fingers are lifted where they went down: only those click.
            var finger = random.Next(3);
            var place = new Vector2(random.Next(1080), random.Next(1920));
            switch (random.Next(12))
            {
                case < 4:
                    places[finger] = place;
                    player.Input.Down(place, finger);
                    break;
                case 4:
                    player.Input.Move(place, finger);
                    break;
                case < 9:
                    player.Input.Up(random.Next(5) == 0 ? place : places[finger], finger);
                    break;
                case 9:
                    player.Input.Wheel(place, new Vector2(0, random.Next(-3, 4)));
                    break;
                case 10:
                    player.Input.Type("x");
                    player.Input.Press((Key)random.Next(15), (KeyModifiers)random.Next(4));
                    break;
                default:
                    player.Input.Back();
                    break;
            }
        }

        void Change()
        {
            all.RemoveAll(static node => !node.IsAlive);
            var some = all.Count > 0 ? all[random.Next(all.Count)] : root;
            changes++;
            switch (random.Next(some == root ? 9 : 0, all.Count > 60 && some != root ? 9 : 14))
            {
                case 0 or 1:
                    some.Active = random.Next(3) > 0;
                    break;
                case 2:
                    some.Interactable = random.Next(3) > 0;
                    break;
                case 3 or 4:
                    some.Destroy();
                    break;
                case 5 when all.Count > 0 && all[random.Next(all.Count)] is var other && other != some && !some.IsAncestorOf(other):
                    if (some is not (Scroll or RecyclingList) && other is not (Scroll or RecyclingList))
                    {
                        other.Add(some);
                    }

                    break;
                case 6:
                    some.Order = random.Next(3);
                    break;
                case 7:
                    some.Width = random.Next(3) == 0 ? float.NaN : random.Next(600);
                    break;
                case 8:
                    some.Rotation = random.Next(2) * 30;
                    break;
                default:
                    var made = Make();
                    all.Add(made);
                    (some is Scroll or RecyclingList ? root : some).Add(made);
                    break;
            }
        }

        Node Make()
        {
            Node made = random.Next(11) switch
            {
                0 => new Row { Gap = 5, Wraps = random.Next(2) == 0 },
                1 => new Column { Gap = 5, Grow = 1 },
                2 => new Grid { Columns = random.Next(4), Gap = 5 },
                3 => new Scroll
                {
                    Height = 400,
                    Content = new Column { Children = [new Button { Height = 300, Clicked = Change }, new Node { Height = 600 }] },
                },
                4 => new Scroll
                {
                    Height = 500,
                    Content = new RecyclingList<Button>(
                        () => new Button { Clicked = Change }, (item, index) => item.Height = 50 + (index % 7 * 20))
                    {
                        Count = 200,
                    },
                },
                5 => new Draggable { Size = 150, Dropped = _ => Change() },
                6 => new DropZone { Size = 300, Dropped = _ => Change() },
                7 => new TextInput { Edited = _ => Change() },
                8 => new Slider { Moved = _ => Change() },
                9 => new Backdrop { Clicked = Change },
                _ => new Button { Size = 200, Clicked = Change, Repeat = random.Next(2) == 0 ? new HoldRepeat() : null },
            };
            made.Anchor = Anchor.At(random.NextSingle(), random.NextSingle());
            return made;
        }
    }
}
