using System.Numerics;

namespace Engine;

/// <summary>A circle, also where its object is stretched: the longer side counts.</summary>
public sealed class CircleCollider : Collider
{
    public required float Radius { get; init; }

    private protected override Outline OutlineAt(in Matrix3x2 place) => Outline.Circle(Center, Radius, place);
}
