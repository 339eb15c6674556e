/*
 * Stress-tests the node tree with 3000 steps of random fingers, wheel turns, keys and back
 * presses, while ChangeNode alters nodes both from the loop and from the handlers of the nodes
 * themselves. SendRandomInput, ChangeNode and CreateNode are local functions that share one
 * Random, the list of created nodes and the change counter. The seed therefore steers the whole
 * run, and one more call of random shifts all choices after it. Listen collects log messages
 * meanwhile, and its list must be empty at the end.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class RandomInputTests
{
    /// <summary>
    /// The nodes destroy, hide, move, lock and create themselves and each other when they are clicked.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Random_changes_during_random_input_cause_no_errors(int seed)
    {
        var errors = new List<string>();
        // Listening starts before the player is created, so messages from its start-up count too.
        Log.Written += Listen;
        using var player = new SimulatedPlayer();
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        var painter = new Painter(player.Game.Pictures);
        var random = new Random(seed);
        var root = player.Game.Interface;
        var nodes = new List<Node>();
        // Holds the last down position of each of the three fingers. Until a finger has gone down,
        // its entry is (0, 0), so an early Up is sent there.
        var downPositions = new Vector2[3];
        var changeCount = 0;
        try
        {
            for (var step = 0; step < 3000; step++)
            {
                SendRandomInput();
                if (step % 5 == 0)
                {
                    ChangeNode();
                }

                // 20 is a multiple of 5, so each of these draws comes right after a ChangeNode and
                // before the next frame. Draw must therefore cope with a tree that has just been
                // changed, and with a canvas size that has just changed too.
                if (step % 20 == 0)
                {
                    player.Game.Canvas.Fit(random.Next(1, 2000), random.Next(1, 2000));
                    painter.Begin(surface.Canvas, null, 0.1f);
                    root.Draw(painter);
                    // Checked before End: whatever the nodes pushed while drawing must be popped
                    // again, also in a half-changed tree.
                    Assert.Equal(0, painter.StackDepth);
                    painter.End();
                }

                player.WaitFrames();
                Assert.False(root.IsLayoutStale);
            }

            Assert.Empty(errors);
            // The loop itself calls ChangeNode 3000 / 5 = 600 times. The rest comes from handlers,
            // so more than 30 calls prove that the input really reaches nodes and the test is not
            // passing idly.
            Assert.True(changeCount > 630, $"The random input has clicked too few nodes: {changeCount - 600}");

            // When no finger is down, all nodes return to their normal size and position.
            for (var finger = 0; finger < 3; finger++)
            {
                player.Input.Cancel(finger);
            }

            player.WaitSeconds(3);
            Assert.Null(root.DraggedNode);
            foreach (var node in nodes)
            {
                Assert.True(!node.IsActive || (node.ExtraScale == 1 && (node.Parent is ScrollView || node.ExtraOffset.Length() < 0.01f)));
            }
        }
        finally
        {
            // Log.Written is static and outlives this test. Without this line the listener would
            // stay attached and collect messages of later tests.
            Log.Written -= Listen;
        }

        void Listen(LogLevel level, string text)
        {
            if (level != LogLevel.Info && !text.StartsWith("There is no picture", StringComparison.Ordinal))
            {
                errors.Add(text);
            }
        }

        void SendRandomInput()
        {
            // Most fingers are lifted where they went down, because only those click.
            var finger = random.Next(3);
            var position = new Vector2(random.Next(1080), random.Next(1920));
            // Of twelve equally likely values, 0 to 3 press, 4 moves, 5 to 8 lift, 9 turns the
            // wheel, 10 types and 11 goes back. Presses and lifts are equally frequent, so fingers
            // do not stay down for long.
            switch (random.Next(12))
            {
                case < 4:
                    downPositions[finger] = position;
                    player.Input.Down(position, finger);
                    break;
                case 4:
                    player.Input.Move(position, finger);
                    break;
                case < 9:
                    player.Input.Up(random.Next(5) == 0 ? position : downPositions[finger], finger);
                    break;
                case 9:
                    player.Input.Wheel(position, new Vector2(0, random.Next(-3, 4)));
                    break;
                case 10:
                    player.Input.Type("x");
                    player.Input.Press((Key)random.Next(15), (KeyModifiers)random.Next(4));
                    break;
                default:
                    player.Input.PressBack();
                    break;
            }
        }

        void ChangeNode()
        {
            // Handlers and earlier changes may have destroyed listed nodes, so the dead ones go
            // first and only a living node is picked. With none left, the root takes its place.
            nodes.RemoveAll(static node => !node.IsAlive);
            var node = nodes.Count > 0 ? nodes[random.Next(nodes.Count)] : root;
            changeCount++;
            // The range limits what can happen. The root gets 9 to 13, which only adds a child, so
            // it is never hidden, moved or destroyed. Above 60 nodes the range is 0 to 8, which
            // holds back growth. Otherwise 5 of 14 values create a node.
            switch (random.Next(node == root ? 9 : 0, nodes.Count > 60 && node != root ? 9 : 14))
            {
                case 0 or 1:
                    node.Active = random.Next(3) > 0;
                    break;
                case 2:
                    node.Interactable = random.Next(3) > 0;
                    break;
                case 3 or 4:
                    node.Destroy();
                    break;
                // A node must not move into itself or its own descendant, which would make a
                // cycle. If the guard fails, the value 5 falls through to the default case and
                // creates a node, even above 60.
                case 5 when nodes.Count > 0 && nodes[random.Next(nodes.Count)] is var other && other != node && !node.IsAncestorOf(other):
                    if (node is not (ScrollView or RecyclingList) && other is not (ScrollView or RecyclingList))
                    {
                        other.Add(node);
                    }

                    break;
                case 6:
                    node.Order = random.Next(3);
                    break;
                case 7:
                    node.Width = random.Next(3) == 0 ? float.NaN : random.Next(600);
                    break;
                case 8:
                    node.Rotation = random.Next(2) * 30;
                    break;
                default:
                    var newNode = CreateNode();
                    // The new node is listed before it is attached, so later changes can pick it.
                    // Scroll views and recycling lists manage their own content, so a node meant
                    // for them goes to the root.
                    nodes.Add(newNode);
                    (node is ScrollView or RecyclingList ? root : node).Add(newNode);
                    break;
            }
        }

        Node CreateNode()
        {
            // Only the returned node enters the list. The buttons inside the two scroll views call
            // ChangeNode when clicked, but are not picked by it.
            Node created = random.Next(11) switch
            {
                0 => new Row { Gap = 5, Wraps = random.Next(2) == 0 },
                1 => new Column { Gap = 5, Grow = 1 },
                2 => new Grid { Columns = random.Next(4), Gap = 5 },
                3 => new ScrollView
                {
                    Height = 400,
                    Content = new Column { Children = [new Button { Height = 300, Clicked = ChangeNode }, new Node { Height = 600 }] },
                },
                4 => new ScrollView
                {
                    Height = 500,
                    Content = new RecyclingList<Button>(
                        () => new Button { Clicked = ChangeNode }, (item, index) => item.Height = 50 + (index % 7 * 20))
                    {
                        Count = 200,
                    },
                },
                5 => new Draggable { Size = 150, Dropped = _ => ChangeNode() },
                6 => new DropZone { Size = 300, Dropped = _ => ChangeNode() },
                7 => new TextInput { Edited = _ => ChangeNode() },
                8 => new Slider { Moved = _ => ChangeNode() },
                9 => new Backdrop { Clicked = ChangeNode },
                _ => new Button { Size = 200, Clicked = ChangeNode, Repeat = random.Next(2) == 0 ? new HoldRepeat() : null },
            };
            created.Anchor = Anchor.At(random.NextSingle(), random.NextSingle());
            return created;
        }
    }
}
