using System.Numerics;

namespace Engine;

/// <summary>Watches which node is under the mouse or the last finger, to notice when another appears there.</summary>
internal sealed class PointerTracker(UIRoot root)
{
    private Vector2? place;
    private bool hasMoved;
    private (int Meaning, double Time) lastPress;
    private Node? pressed;
    private Node? scrolled;
    private (Vector2 Position, double Time) lastMove = (default, double.NegativeInfinity);

    /// <summary>The node there that takes touches.</summary>
    public Node? Node { get; private set; }

    /// <summary>The finger or mouse has moved: what is there now did not appear by itself.</summary>
    public void Move(Vector2 position)
    {
        if (position != place)
        {
            if (!hasMoved)
            {
                Update();
            }

            place = position;
            hasMoved = true;
        }
    }

    /// <summary>Looks which node is there now. Another one, without a movement, has appeared by itself.</summary>
    public void Update()
    {
        if (place is not { } point)
        {
            return;
        }

        // What the player scrolls under the finger is no surprise, and does not count.
        var now = root.FindTouched(point);
        if (now != Node && !hasMoved && (now is null || scrolled?.IsAncestorOf(now) != true))
        {
            lastMove = (point, Game.Current.Clock.RealTime);
        }

        Node = now;
        hasMoved = false;
        pressed = pressed is { IsAlive: true } ? pressed : null;
    }

    /// <summary>Whether a tap is meant for the node that is there now, and not for the one before.</summary>
    /// <remarks>
    /// The node that was pressed last may be pressed again at once: it may have shrunk away from the finger meanwhile.
    /// But if the press has changed what the button does, a double click does not press it a second time.
    /// </remarks>
    public bool IsMeant(Vector2 position) => Node is not null && Node == pressed
        ? TextVersionOf(Node) == lastPress.Meaning || IsLongAgo(lastPress.Time)
        : IsLongAgo(lastMove.Time) || Vector2.Distance(position, lastMove.Position) >= Touch.DragThreshold;

    /// <summary>Notes that a node was pressed.</summary>
    public void Press(Node? node) =>
        (pressed, scrolled, lastPress) = (node, null, (TextVersionOf(node), Game.Current.Clock.RealTime));

    /// <summary>Notes that the player scrolls the content of a node.</summary>
    public void Scroll(Node node) => (lastMove.Time, scrolled) = (double.NegativeInfinity, node);

    private static int TextVersionOf(Node? node) => (node as Button)?.TextVersion ?? 0;

    private static bool IsLongAgo(double time) => Game.Current.Clock.RealTime - time >= Touch.DoubleClick;
}
