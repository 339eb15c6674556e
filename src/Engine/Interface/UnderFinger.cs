using System.Numerics;

namespace Engine;

/// <summary>Watches what lies under the mouse or the last finger, to tell what has just come there by itself.</summary>
internal sealed class UnderFinger(Interface root)
{
    private Vector2? place;
    private bool hasMoved;
    private (int Meaning, double Time) press;
    private Node? pressed;
    private Node? scrolled;
    private (Vector2 Position, double Time) came = (default, double.NegativeInfinity);

    /// <summary>What takes touches there.</summary>
    public Node? Node { get; private set; }

    /// <summary>The finger goes somewhere. What it finds there it aims at.</summary>
    public void Point(Vector2 position)
    {
        if (position != place)
        {
            if (!hasMoved)
            {
                Watch();
            }

            place = position;
            hasMoved = true;
        }
    }

    /// <summary>Looks again. Another node there, below a finger that has not moved, came by itself.</summary>
    public void Watch()
    {
        if (place is not { } point)
        {
            return;
        }

        // Who scrolls sees what comes.
        var now = root.FindTouched(point);
        if (now != Node && !hasMoved && (now is null || scrolled?.IsAbove(now) != true))
        {
            came = (point, Game.Current.Clock.RealTime);
        }

        Node = now;
        hasMoved = false;
        pressed = pressed is { IsAlive: true } ? pressed : null;
    }

    /// <summary>Whether a tap is meant for what lies there, not for what lay there before.</summary>
    /// <remarks>
    /// What was pressed last may be pressed again at once: it may have shrunk away from the finger meanwhile. But if the press
    /// has made another button of it, a double click does not press that one too.
    /// </remarks>
    public bool IsMeant(Vector2 position) => Node is not null && Node == pressed
        ? MeaningOf(Node) == press.Meaning || IsLongAgo(press.Time)
        : IsLongAgo(came.Time) || Vector2.Distance(position, came.Position) >= Touch.Slack;

    /// <summary>A tap was taken.</summary>
    public void Press(Node? node) =>
        (pressed, scrolled, press) = (node, null, (MeaningOf(node), Game.Current.Clock.RealTime));

    /// <summary>The player moves what a node holds.</summary>
    public void Scroll(Node node) => (came.Time, scrolled) = (double.NegativeInfinity, node);

    private static int MeaningOf(Node? node) => (node as Button)?.Meaning ?? 0;

    private static bool IsLongAgo(double time) => Game.Current.Clock.RealTime - time >= Touch.DoubleClick;
}
