namespace Engine;

/// <summary>
/// Where a node lies in its room, which is the space that its parent gives it, and whether it fills that.
/// </summary>
/// <remarks>
/// The node's pivot lies on the anchor's point in the room. If the anchor is unset, the parent decides.
/// </remarks>
public readonly record struct Anchor
{
    public static readonly Anchor TopLeft = new(0, 0);
    public static readonly Anchor Top = new(0.5f, 0);
    public static readonly Anchor TopRight = new(1, 0);
    public static readonly Anchor Left = new(0, 0.5f);
    public static readonly Anchor Middle = new(0.5f, 0.5f);
    public static readonly Anchor Right = new(1, 0.5f);
    public static readonly Anchor BottomLeft = new(0, 1);
    public static readonly Anchor Bottom = new(0.5f, 1);
    public static readonly Anchor BottomRight = new(1, 1);

    /// <summary>The node fills the space that its parent gives it.</summary>
    public static readonly Anchor Fill = Middle with { FillsWidth = true, FillsHeight = true };

    /// <summary>
    /// The node is as wide as its parent allows, and lies at the top, in the middle or at the bottom.
    /// </summary>
    public static readonly Anchor FillTop = Top with { FillsWidth = true };
    public static readonly Anchor FillWidth = Middle with { FillsWidth = true };
    public static readonly Anchor FillBottom = Bottom with { FillsWidth = true };

    /// <summary>The node is as high as its parent allows, and lies at the left or in the middle.</summary>
    public static readonly Anchor FillLeft = Left with { FillsHeight = true };
    public static readonly Anchor FillHeight = Middle with { FillsHeight = true };

    private Anchor(float x, float y)
    {
        X = PivotX = x;
        Y = PivotY = y;
        IsSet = true;
    }

    public bool IsSet { get; private init; }

    /// <summary>The anchor's point, as shares of the width and height that the parent gives the node.</summary>
    public float X { get; private init; }

    public float Y { get; private init; }

    /// <summary>The point of the node that lies on (X, Y), as shares of the node's size.</summary>
    public float PivotX { get; private init; }

    public float PivotY { get; private init; }

    /// <summary>Whether a node whose width is not set is as wide as its parent allows.</summary>
    public bool FillsWidth { get; private init; }

    public bool FillsHeight { get; private init; }

    /// <summary>
    /// Returns an anchor that centres the node on a point, in shares of the width and height that its parent gives it.
    /// </summary>
    public static Anchor At(float x, float y) => Middle with { X = x, Y = y };

    /// <summary>Returns this anchor, or the other one if this is unset.</summary>
    public Anchor Or(Anchor other) => IsSet ? this : other;

    /// <summary>Returns where a node begins in one direction, within the space that its parent gives it.</summary>
    internal static float GetStart(float start, float room, float size, float anchor, float pivot) =>
        start + (room * anchor) - (size * pivot);
}
