using System.Numerics;

namespace Engine;

/// <summary>A box or a circle in world coordinates. A circle is stored as a box of size 0 with a radius.</summary>
internal struct Outline
{
    // An object that is further away than this after one step was placed there; it did not move.
    private const float MaxStepDistance = 6;

    public Vector2 Middle;
    public float Left;
    public float Right;
    private float top;
    private float bottom;
    private Vector2 axis;
    private Vector2 half;
    private float radius;

    public static Outline Box(Vector2 center, Vector2 size, in Matrix3x2 transform)
    {
        var across = Vector2.TransformNormal(new Vector2(size.X / 2, 0), transform);
        var down = Vector2.TransformNormal(new Vector2(0, size.Y / 2), transform);
        var width = across.Length();
        return new Outline
        {
            Middle = Vector2.Transform(center, transform),
            axis = width > 0 ? across / width : Vector2.UnitX,
            half = new Vector2(width, down.Length()),
        }.Bound();
    }

    public static Outline Circle(Vector2 center, float radius, in Matrix3x2 transform)
    {
        var across = Vector2.TransformNormal(Vector2.UnitX, transform).LengthSquared();
        var down = Vector2.TransformNormal(Vector2.UnitY, transform).LengthSquared();
        return new Outline
        {
            Middle = Vector2.Transform(center, transform),
            axis = Vector2.UnitX,
            radius = radius * MathF.Sqrt(MathF.Max(across, down)),
        }.Bound();
    }

    /// <summary>Returns the outline, extended over the way from an earlier position if the object is fast.</summary>
    /// <param name="before">The earlier position of the middle.</param>
    public readonly Outline ExtendedFrom(Vector2 before)
    {
        var delta = Middle - before;
        var length = delta.Length();
        if (!(length > MathF.Max(MathF.Min(half.X, half.Y), radius)) || length > MaxStepDistance)
        {
            return this;
        }

        delta /= length;
        return new Outline
        {
            Middle = (Middle + before) / 2,
            axis = delta,
            half = new Vector2((length / 2) + Reach(delta), Reach(Across(delta))),
        }.Bound();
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

        return (IsUpright(a) && IsUpright(b)) ||
            (!IsApart(a, b, a.axis) && !IsApart(a, b, Across(a.axis)) &&
                !IsApart(a, b, b.axis) && !IsApart(a, b, Across(b.axis)));
    }

    private static Vector2 Across(Vector2 axis) => new(-axis.Y, axis.X);

    private static bool IsUpright(in Outline box) => box.axis.X is 0 or 1 or -1;

    private static bool IsNear(in Outline box, Vector2 point, float distance)
    {
        var inward = box.ToOwnAxes(point - box.Middle);
        var nearest = Vector2.Clamp(inward, -box.half, box.half);
        return Vector2.DistanceSquared(inward, nearest) < distance * distance;
    }

    private static bool IsApart(in Outline a, in Outline b, Vector2 axis) =>
        MathF.Abs(Vector2.Dot(b.Middle - a.Middle, axis)) >= a.Reach(axis) + b.Reach(axis);

    private readonly Vector2 ToOwnAxes(Vector2 delta) => new(Vector2.Dot(delta, axis), Vector2.Dot(delta, Across(axis)));

    private readonly float Reach(Vector2 direction) =>
        (half.X * MathF.Abs(Vector2.Dot(axis, direction))) +
        (half.Y * MathF.Abs(Vector2.Dot(Across(axis), direction))) + radius;

    private Outline Bound()
    {
        var x = Reach(Vector2.UnitX);
        var y = Reach(Vector2.UnitY);
        Left = Middle.X - x;
        Right = Middle.X + x;
        top = Middle.Y - y;
        bottom = Middle.Y + y;

        // An object whose position is NaN touches nothing. At the far right, it does not disturb the sorting.
        if (!float.IsFinite(Left + Right))
        {
            Left = Right = float.MaxValue;
        }

        return this;
    }
}
