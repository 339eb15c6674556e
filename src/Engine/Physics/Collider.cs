using System.Numerics;

namespace Engine;

/// <summary>The area in which an object touches others. Contacts are reported, but do not stop any movement.</summary>
/// <remarks>
/// Two colliders can touch if the mask of each has a bit of the other's layer. They touch as seen from the side: how
/// far toward the viewer their objects stand doesn't count.
/// </remarks>
public abstract class Collider : Component
{
    internal Outline Outline;
    private Vector2 before;

    /// <summary>The middle, relative to the position of the object.</summary>
    public Vector2 Center { get; set; }

    /// <summary>The layers that this collider belongs to, as bits.</summary>
    public uint Layer { get; init; } = 1;

    /// <summary>The layers that this collider can touch, as bits.</summary>
    public uint Mask { get; init; } = uint.MaxValue;

    internal List<Contact> Contacts { get; } = [];

    /// <summary>Notes the position before the first movement, when the object has been placed.</summary>
    internal void NoteStart()
    {
        before = OutlineAt(Object.WorldMatrix).Middle;
    }

    /// <summary>Extends the outline over the way since the last step, so that fast objects miss nothing.</summary>
    internal void Sweep()
    {
        var now = OutlineAt(Object.WorldMatrix);
        Outline = now.ExtendedFrom(before);
        before = now.Middle;
    }

    protected override void Enabled() => Object.Scene!.Physics.Add(this);

    protected override void Disabled() => Object.Scene!.Physics.Remove(this);

    private protected abstract Outline OutlineAt(in Matrix3x2 transform);
}
