using System.Numerics;

namespace Engine;

/// <summary>A finger or the mouse button, from going down until it is lifted. Places are on the canvas.</summary>
public sealed class Touch
{
    /// <summary>The seconds within which another tap at the same place is the second half of a double click.</summary>
    public const double DoubleClick = 0.5;

    /// <summary>The distance on the canvas beyond which a touch is a drag, and no longer a tap.</summary>
    internal const float DragThreshold = 20;

    /// <summary>0 is the mouse; fingers count from 1.</summary>
    public int Id { get; internal set; }

    /// <summary>Where the finger went down.</summary>
    public Vector2 Start { get; internal set; }

    public Vector2 Position { get; internal set; }

    /// <summary>Its position at the previous event.</summary>
    public Vector2 PreviousPosition { get; internal set; }

    /// <summary>The distance since the previous event.</summary>
    public Vector2 Step => Position - PreviousPosition;

    /// <summary>Whether the finger moved so far that this can no longer be a tap.</summary>
    public bool IsDrag { get; internal set; }

    /// <summary>The node that gets its events now.</summary>
    internal Node? Target { get; set; }

    /// <summary>The touched node until it is pressed. One that only just appeared there has to wait.</summary>
    internal Node? PendingTarget { get; set; }

    /// <summary>The innermost node that may take it over as a drag. After it, those around it are asked.</summary>
    internal Node? DragCandidate { get; set; }
}
