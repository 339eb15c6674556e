using System.Numerics;

namespace Engine;

/// <summary>
/// Tracks the node under the mouse or the last finger, to ignore clicks on a node that has only just appeared there.
/// </summary>
internal sealed class PointerTracker(UIRoot root)
{
    private Vector2? pointerPosition;
    private bool hasMoved;
    private (int TextVersion, double Time) lastPress;
    private Node? pressedNode;
    private Node? scrolledNode;

    // When and where another node last appeared under the pointer while the pointer did not move.
    private (Vector2 Position, double Time) lastAppearance = (default, double.NegativeInfinity);

    /// <summary>The node under the pointer that receives touches.</summary>
    public Node? Node { get; private set; }

    /// <summary>Called when the finger or mouse has moved. If another node is under it then, that node did not appear by itself.</summary>
    public void Move(Vector2 position)
    {
        if (position != pointerPosition)
        {
            if (!hasMoved)
            {
                Update();
            }

            pointerPosition = position;
            hasMoved = true;
        }
    }

    /// <summary>Finds the node that is under the pointer now, and notices if it has appeared by itself.</summary>
    public void Update()
    {
        if (pointerPosition is not { } point)
        {
            return;
        }

        // A node that the player has scrolled there is expected, and can be clicked at once.
        var node = root.FindTouched(point);
        if (node != Node && !hasMoved && (node is null || scrolledNode?.IsAncestorOf(node) != true))
        {
            lastAppearance = (point, Game.Current.Clock.RealTime);
        }

        Node = node;
        hasMoved = false;
        pressedNode = pressedNode is { IsAlive: true } ? pressedNode : null;
    }

    /// <summary>Whether a click is meant for the node that is there now, and not for the one before.</summary>
    /// <remarks>
    /// The node that was pressed last can be pressed again at once: its press animation may have moved its edge away
    /// from the finger and back. But if its text has changed since, it does something else now, and a double click does
    /// not press it a second time.
    /// </remarks>
    public bool IsClickIntended(Vector2 position) => Node is not null && Node == pressedNode
        ? TextVersionOf(Node) == lastPress.TextVersion || IsLongAgo(lastPress.Time)
        : IsLongAgo(lastAppearance.Time) || Vector2.Distance(position, lastAppearance.Position) >= Touch.DragThreshold;

    /// <summary>Remembers that a node was pressed.</summary>
    public void RememberPress(Node? node) =>
        (pressedNode, scrolledNode, lastPress) = (node, null, (TextVersionOf(node), Game.Current.Clock.RealTime));

    /// <summary>Remembers that the player scrolls the content of a node.</summary>
    public void RememberScroll(Node node) => (lastAppearance.Time, scrolledNode) = (double.NegativeInfinity, node);

    private static int TextVersionOf(Node? node) => (node as Button)?.TextVersion ?? 0;

    private static bool IsLongAgo(double time) => Game.Current.Clock.RealTime - time >= Touch.DoubleClickSeconds;
}
