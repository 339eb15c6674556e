using System.Numerics;

namespace Engine;

/// <summary>A rectangular collider, which rotates with its object.</summary>
public sealed class BoxCollider : Collider
{
    public required Vector2 Size { get; init; }

    private protected override Outline OutlineAt(in Matrix3x2 transform) => Outline.Box(Center, Size, transform);
}
