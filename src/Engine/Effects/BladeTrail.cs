using System.Numerics;

namespace Engine;

/// <summary>The bright crescent that a weapon leaves in the air when a figure swings it.</summary>
/// <remarks>
/// A blade turns far between two frames. The crescent is a smooth curve through all positions of the blade (a
/// Catmull-Rom spline), so that it looks the same at any frame rate.
/// </remarks>
internal sealed class BladeTrail(Figure figure)
{
    private const float LifeSeconds = 0.13f;

    /// <summary>The lowest speed of the tip that leaves a trail, in canvas units a second.</summary>
    private const float MinTipSpeed = 1200;

    /// <summary>The share of the blade that leaves a trail, from its tip on.</summary>
    private const float TrailingShare = 0.6f;

    /// <summary>
    /// The longest arc in radians. It is less than a full turn, so that the trail of a spin never overlaps itself.
    /// </summary>
    private const float MaxArc = 3.6f;

    // The angle between two points of the drawn crescent, in radians.
    private const float ArcPerPoint = 0.11f;
    private const int MaxPoints = 48;

    private readonly BladeMoment[] moments = new BladeMoment[32];
    private readonly Vector2[] outerPoints = new Vector2[MaxPoints];
    private readonly Vector2[] innerPoints = new Vector2[MaxPoints];
    private BladeMoment previousMoment;
    private bool facesLeft;
    private int momentCount;

    /// <summary>Draws the trail in the figure's own space.</summary>
    public void Draw(Painter painter)
    {
        if (momentCount < 2 || painter.Pictures.Get("particles/swing") is not { } sprite)
        {
            return;
        }

        var headIndex = momentCount - 1f;
        var tailIndex = FindTailIndex();
        var arc = MathF.Abs(moments[momentCount - 1].Angle - Interpolate(tailIndex).Angle);
        var pointCount = Math.Clamp((int)(arc / ArcPerPoint) + 2, 3, MaxPoints);
        for (var i = 0; i < pointCount; i++)
        {
            var moment = Interpolate(tailIndex + ((headIndex - tailIndex) * i / (pointCount - 1)));
            var (sin, cos) = MathF.SinCos(moment.Angle);
            var blade = new Vector2(cos, sin) * moment.Length;
            outerPoints[i] = moment.Grip + blade;
            innerPoints[i] = outerPoints[i] - (blade * TrailingShare);
        }

        painter.PushAlpha(1 - (moments[momentCount - 1].Age / LifeSeconds));
        painter.Draw(sprite, outerPoints.AsSpan(0, pointCount), innerPoints.AsSpan(0, pointCount));
        painter.PopAlpha();
    }

    public void Clear()
    {
        momentCount = 0;
        facesLeft = figure.FacesLeft;
        previousMoment = ReadMoment(0);
    }

    public void TrackBlade(float seconds)
    {
        if (facesLeft != figure.FacesLeft)
        {
            Clear();
            return;
        }

        var expiredCount = 0;
        for (var i = 0; i < momentCount; i++)
        {
            moments[i].Age += seconds;
            expiredCount += i < momentCount - 1 && moments[i + 1].Age + seconds > LifeSeconds ? 1 : 0;
        }

        RemoveOldest(momentCount > 0 && moments[momentCount - 1].Age > LifeSeconds ? momentCount : expiredCount);
        var currentMoment = ReadMoment(previousMoment.Angle);
        if (figure.IsStriking && (currentMoment.Tip - previousMoment.Tip).Length() > MinTipSpeed * seconds)
        {
            // Each attack begins a new trail.
            if (momentCount == 0 || moments[momentCount - 1].Age > seconds)
            {
                momentCount = 0;
                Add(previousMoment with { Age = seconds });
            }

            Add(currentMoment);
        }

        previousMoment = currentMoment;
    }

    // Angles continue beyond a full turn, so that the trail of a spin has no gap.
    private BladeMoment ReadMoment(float previousAngle)
    {
        var (grip, tip) = figure.Blade;
        var blade = tip - grip;
        var angle = MathF.Atan2(blade.Y, blade.X);
        return new BladeMoment(grip, previousAngle + MathF.IEEERemainder(angle - previousAngle, MathF.Tau), blade.Length(), 0);
    }

    private void Add(BladeMoment moment)
    {
        if (momentCount == moments.Length)
        {
            RemoveOldest(1);
        }

        moments[momentCount++] = moment;
    }

    private void RemoveOldest(int removedCount)
    {
        momentCount -= removedCount;
        Array.Copy(moments, removedCount, moments, 0, momentCount);
    }

    // Returns where the trail ends, which may be between two moments: where it reaches its greatest age or length.
    private float FindTailIndex()
    {
        var headAngle = moments[momentCount - 1].Angle;
        for (var i = momentCount - 2; i >= 0; i--)
        {
            var (from, to) = (moments[i], moments[i + 1]);
            var tooOldShare = from.Age > LifeSeconds ? (from.Age - LifeSeconds) / (from.Age - to.Age) : 0;
            var arc = MathF.Abs(headAngle - from.Angle);
            var tooLongShare = arc > MaxArc ? (arc - MaxArc) / MathF.Abs(to.Angle - from.Angle) : 0;
            if (MathF.Max(tooOldShare, tooLongShare) is > 0 and var share)
            {
                return i + MathF.Min(share, 1);
            }
        }

        return 0;
    }

    // Interpolates between the moments with a Catmull-Rom spline. The index can have a fraction.
    private BladeMoment Interpolate(float index)
    {
        var i = Math.Clamp((int)index, 0, momentCount - 2);
        var share = index - i;
        var (before, from, to, after) =
            (moments[Math.Max(i - 1, 0)], moments[i], moments[i + 1], moments[Math.Min(i + 2, momentCount - 1)]);
        var (square, cube) = (share * share, share * share * share);
        var (a, b, c, d) = (
            (-cube + (2 * square) - share) / 2,
            ((3 * cube) - (5 * square) + 2) / 2,
            ((-3 * cube) + (4 * square) + share) / 2,
            (cube - square) / 2);
        return new BladeMoment(
            (before.Grip * a) + (from.Grip * b) + (to.Grip * c) + (after.Grip * d),
            (before.Angle * a) + (from.Angle * b) + (to.Angle * c) + (after.Angle * d),
            (before.Length * a) + (from.Length * b) + (to.Length * c) + (after.Length * d),
            0);
    }

    /// <summary>A position of the blade, with its angle, its length and the seconds since then.</summary>
    private record struct BladeMoment(Vector2 Grip, float Angle, float Length, float Age)
    {
        public readonly Vector2 Tip => Grip + (new Vector2(MathF.Cos(Angle), MathF.Sin(Angle)) * Length);
    }
}
