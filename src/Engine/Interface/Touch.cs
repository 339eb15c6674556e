using System.Numerics;

namespace Engine;

/// <summary>A finger or the mouse button, from the moment it goes down until it is lifted. Places are on the canvas.</summary>
public sealed class Touch
{
    /// <summary>The seconds within which another tap at the same place is the second half of a double click.</summary>
    public const double DoubleClick = 0.5;

    /// <summary>A finger that moved further than this no longer taps.</summary>
    internal const float Slack = 20;

    /// <summary>0 is the mouse; fingers count from 1.</summary>
    public int Id { get; internal set; }

    /// <summary>Where it went down.</summary>
    public Vector2 Start { get; internal set; }

    public Vector2 Position { get; internal set; }

    /// <summary>Where it was when its holder last heard of it.</summary>
    public Vector2 Before { get; internal set; }

    /// <summary>How far it came since the last time.</summary>
    public Vector2 Step => Position - Before;

    /// <summary>Whether it moved so far that it can no longer be a tap.</summary>
    public bool IsDrag { get; internal set; }

    /// <summary>Who hears of it now.</summary>
    internal Node? Holder { get; set; }

    /// <summary>Whom it will press if it stays, because that has only just come there.</summary>
    internal Node? Early { get; set; }

    /// <summary>The lowest node that may still take it over as a drag.</summary>
    internal Node? Below { get; set; }
}
