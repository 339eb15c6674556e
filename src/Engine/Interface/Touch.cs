using System.Numerics;

namespace Engine;

/// <summary>A touch of a finger or the mouse button, from going down until it is lifted.</summary>
/// <remarks>All positions are on the canvas.</remarks>
public sealed class Touch
{
    /// <summary>The seconds within which another click at the same place counts as a double click.</summary>
    public const double DoubleClickSeconds = 0.5;

    /// <summary>The distance on the canvas from which on a touch is a drag, and no longer a click.</summary>
    internal const float DragThreshold = 20;

    /// <summary>0 for the mouse, and from 1 on for fingers.</summary>
    public int Id { get; internal set; }

    /// <summary>Where the finger went down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>When the finger went down, in real seconds since the start of the game.</summary>
    public double StartTime { get; internal set; }

    public Vector2 Position { get; internal set; }

    /// <summary>The position at the previous event.</summary>
    public Vector2 PreviousPosition { get; internal set; }

    /// <summary>The distance since the previous event.</summary>
    public Vector2 Movement => Position - PreviousPosition;

    /// <summary>Whether the touch has moved so far that it can no longer be a click.</summary>
    public bool IsDrag { get; internal set; }

    /// <summary>The node that gets the events of this touch now.</summary>
    internal Node? Target { get; set; }

    /// <summary>
    /// The node under the touch, until it gets <see cref="Node.TouchDown"/>. A node that has only just appeared there
    /// gets it later.
    /// </summary>
    internal Node? PendingTarget { get; set; }

    /// <summary>The innermost node that may take the touch over as a drag. Its ancestors are asked after it.</summary>
    internal Node? DragCandidate { get; set; }
}
