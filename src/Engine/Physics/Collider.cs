using System.Numerics;

namespace Engine;

/// <summary>The area in which an object touches others. Contacts are reported, but do not stop any movement.</summary>
/// <remarks>
/// Two colliders can touch if the mask of each has a bit of the other's layer. Only their x and y coordinates count,
/// not how close their objects are to the viewer.
/// </remarks>
public abstract class Collider : Component
{
    internal Outline Outline;
    private Vector2 previousMiddle;

    /// <summary>The middle of the collider, relative to the position of the object.</summary>
    public Vector2 Center { get; set; }

    /// <summary>The layers that this collider belongs to, as bits.</summary>
    public uint Layer { get; init; } = 1;

    /// <summary>The layers that this collider can touch, as bits.</summary>
    public uint Mask { get; init; } = uint.MaxValue;

    internal List<Contact> Contacts { get; } = [];

    /// <summary>Stores the position of a new collider, before its object moves for the first time.</summary>
    internal void StorePosition()
    {
        previousMiddle = OutlineAt(Object.WorldMatrix).Middle;
    }

    /// <summary>
    /// Updates the outline, and extends it over the path since the last step, so that fast objects do not pass through
    /// others.
    /// </summary>
    internal void UpdateOutline()
    {
        var outline = OutlineAt(Object.WorldMatrix);
        Outline = outline.ExtendedFrom(previousMiddle);
        previousMiddle = outline.Middle;
    }

    protected override void Enabled() => Object.Scene!.Physics.Add(this);

    protected override void Disabled() => Object.Scene!.Physics.Remove(this);

    private protected abstract Outline OutlineAt(in Matrix3x2 transform);
}
