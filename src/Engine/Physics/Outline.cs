using System.Numerics;

namespace Engine;

/// <summary>A box or a circle in world coordinates. A circle is stored as a box of size 0 with a radius.</summary>
internal struct Outline
{
    // An object that is further away than this after one step was set to another position, and did not move along a
    // path.
    private const float MaxStepDistance = 6;

    public Vector2 Middle;
    public float Left;
    public float Right;
    private float top;
    private float bottom;

    // The direction of the box's width, and half of its width and height.
    private Vector2 axis;
    private Vector2 halfSize;
    private float radius;

    public static Outline Box(Vector2 center, Vector2 size, in Matrix3x2 transform)
    {
        var halfWidth = Vector2.TransformNormal(new Vector2(size.X / 2, 0), transform);
        var halfHeight = Vector2.TransformNormal(new Vector2(0, size.Y / 2), transform);
        var width = halfWidth.Length();
        return new Outline
        {
            Middle = Vector2.Transform(center, transform),
            axis = width > 0 ? halfWidth / width : Vector2.UnitX,
            halfSize = new Vector2(width, halfHeight.Length()),
        }.WithBounds();
    }

    public static Outline Circle(Vector2 center, float radius, in Matrix3x2 transform)
    {
        var squaredScaleX = Vector2.TransformNormal(Vector2.UnitX, transform).LengthSquared();
        var squaredScaleY = Vector2.TransformNormal(Vector2.UnitY, transform).LengthSquared();
        return new Outline
        {
            Middle = Vector2.Transform(center, transform),
            axis = Vector2.UnitX,
            radius = radius * MathF.Sqrt(MathF.Max(squaredScaleX, squaredScaleY)),
        }.WithBounds();
    }

    /// <summary>Returns the outline, extended over the path from an earlier position if the object is fast.</summary>
    /// <param name="previousMiddle">The earlier position of the middle.</param>
    public readonly Outline ExtendedFrom(Vector2 previousMiddle)
    {
        var delta = Middle - previousMiddle;
        var length = delta.Length();
        if (!(length > MathF.Max(MathF.Min(halfSize.X, halfSize.Y), radius)) || length > MaxStepDistance)
        {
            return this;
        }

        delta /= length;
        return new Outline
        {
            Middle = (Middle + previousMiddle) / 2,
            axis = delta,
            halfSize = new Vector2((length / 2) + GetExtent(delta), GetExtent(Perpendicular(delta))),
        }.WithBounds();
    }

    /// <summary>Whether two outlines overlap. Those that only touch at their edges do not.</summary>
    public static bool Overlap(in Outline a, in Outline b)
    {
        if (a.Right <= b.Left || b.Right <= a.Left || a.bottom <= b.top || b.bottom <= a.top)
        {
            return false;
        }

        if (a.radius > 0)
        {
            return IsNear(b, a.Middle, a.radius + b.radius);
        }

        if (b.radius > 0)
        {
            return IsNear(a, b.Middle, b.radius);
        }

        return (IsAxisAligned(a) && IsAxisAligned(b)) ||
            (!AreSeparated(a, b, a.axis) && !AreSeparated(a, b, Perpendicular(a.axis)) &&
                !AreSeparated(a, b, b.axis) && !AreSeparated(a, b, Perpendicular(b.axis)));
    }

    private static Vector2 Perpendicular(Vector2 axis) => new(-axis.Y, axis.X);

    private static bool IsAxisAligned(in Outline box) => box.axis.X is 0 or 1 or -1;

    private static bool IsNear(in Outline box, Vector2 point, float distance)
    {
        var localPoint = box.ToLocal(point - box.Middle);
        var nearest = Vector2.Clamp(localPoint, -box.halfSize, box.halfSize);
        return Vector2.DistanceSquared(localPoint, nearest) < distance * distance;
    }

    // Whether the projections of two boxes onto an axis do not overlap (separating axis theorem).
    private static bool AreSeparated(in Outline a, in Outline b, Vector2 axis) =>
        MathF.Abs(Vector2.Dot(b.Middle - a.Middle, axis)) >= a.GetExtent(axis) + b.GetExtent(axis);

    private readonly Vector2 ToLocal(Vector2 delta) => new(Vector2.Dot(delta, axis), Vector2.Dot(delta, Perpendicular(axis)));

    // How far the outline extends from its middle in a direction.
    private readonly float GetExtent(Vector2 direction) =>
        (halfSize.X * MathF.Abs(Vector2.Dot(axis, direction))) +
        (halfSize.Y * MathF.Abs(Vector2.Dot(Perpendicular(axis), direction))) + radius;

    private Outline WithBounds()
    {
        var extentX = GetExtent(Vector2.UnitX);
        var extentY = GetExtent(Vector2.UnitY);
        Left = Middle.X - extentX;
        Right = Middle.X + extentX;
        top = Middle.Y - extentY;
        bottom = Middle.Y + extentY;

        // An object whose position is NaN touches nothing. It is moved to the far right, as NaN would break the
        // sorting.
        if (!float.IsFinite(Left + Right))
        {
            Left = Right = float.MaxValue;
        }

        return this;
    }
}
