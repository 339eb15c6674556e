using System.Numerics;

namespace Engine;

/// <summary>
/// The latest path of a moving object, as a band. Each point has a position on both edges of the band, and the oldest
/// one comes first.
/// </summary>
/// <param name="maxPoints">The highest number of points.</param>
/// <param name="lifeSeconds">The seconds after which a point is removed.</param>
internal sealed class Ribbon(int maxPoints, float lifeSeconds)
{
    private readonly Vector2[] upperPoints = new Vector2[maxPoints];
    private readonly Vector2[] lowerPoints = new Vector2[maxPoints];
    private readonly float[] ages = new float[maxPoints];
    private int pointCount;

    public void Add(Vector2 upperPoint, Vector2 lowerPoint)
    {
        if (pointCount == maxPoints)
        {
            RemoveOldest(1);
        }

        upperPoints[pointCount] = upperPoint;
        lowerPoints[pointCount] = lowerPoint;
        ages[pointCount++] = 0;
    }

    public void Clear() => pointCount = 0;

    public void Advance(float seconds)
    {
        var expiredCount = 0;
        for (var i = 0; i < pointCount; i++)
        {
            ages[i] += seconds;
            expiredCount += ages[i] > lifeSeconds ? 1 : 0;
        }

        RemoveOldest(expiredCount);
    }

    public void Shift(Vector2 delta)
    {
        for (var i = 0; i < pointCount; i++)
        {
            upperPoints[i] += delta;
            lowerPoints[i] += delta;
        }
    }

    public void Draw(Painter painter, Sprite sprite, Tint tint)
    {
        if (pointCount > 1)
        {
            painter.PushAlpha(1 - ages[pointCount - 1] / lifeSeconds);
            painter.Draw(sprite, upperPoints.AsSpan(0, pointCount), lowerPoints.AsSpan(0, pointCount), tint);
            painter.PopAlpha();
        }
    }

    private void RemoveOldest(int removedCount)
    {
        pointCount -= removedCount;
        Array.Copy(upperPoints, removedCount, upperPoints, 0, pointCount);
        Array.Copy(lowerPoints, removedCount, lowerPoints, 0, pointCount);
        Array.Copy(ages, removedCount, ages, 0, pointCount);
    }
}
