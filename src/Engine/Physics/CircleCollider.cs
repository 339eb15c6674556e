using System.Numerics;

namespace Engine;

/// <summary>
/// A circular collider. If its object is stretched, it stays a circle, with the larger of the two scales.
/// </summary>
public sealed class CircleCollider : Collider
{
    public required float Radius { get; init; }

    private protected override Outline OutlineAt(in Matrix3x2 transform) => Outline.Circle(Center, Radius, transform);
}
