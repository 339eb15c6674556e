using System.Numerics;

namespace Engine;

/// <summary>The area in which an object touches others. Components of both objects hear of it; nothing stops them.</summary>
/// <remarks>
/// Two colliders can touch if the mask of each has a bit of the other's layer. They touch as seen from the side: how far
/// toward the viewer their objects stand doesn't count.
/// </remarks>
public abstract class Collider : Component
{
    internal Outline Outline;
    private Vector2 before;

    /// <summary>The middle, from the object's place.</summary>
    public Vector2 Center { get; set; }

    /// <summary>The kinds of things this is, as bits.</summary>
    public uint Layer { get; init; } = 1;

    /// <summary>The kinds of things this touches, as bits.</summary>
    public uint Mask { get; init; } = uint.MaxValue;

    internal List<Contact> Contacts { get; } = [];

    /// <summary>Remembers where it is before it moves for the first time: whoever made it has placed it by now.</summary>
    internal void Arrive()
    {
        before = OutlineAt(Object.WorldMatrix).Middle;
    }

    /// <summary>Takes the outline of all that it has passed since the last physics step.</summary>
    internal void Sweep()
    {
        var now = OutlineAt(Object.WorldMatrix);
        Outline = now.Since(before);
        before = now.Middle;
    }

    protected override void Enabled() => Object.Scene!.Physics.Add(this);

    protected override void Disabled() => Object.Scene!.Physics.Remove(this);

    private protected abstract Outline OutlineAt(in Matrix3x2 place);
}
