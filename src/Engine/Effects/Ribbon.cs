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
    private readonly Vector2[] upper = new Vector2[maxPoints];
    private readonly Vector2[] lower = new Vector2[maxPoints];
    private readonly float[] ages = new float[maxPoints];
    private int count;

    public void Add(Vector2 upperPoint, Vector2 lowerPoint)
    {
        if (count == maxPoints)
        {
            RemoveOldest(1);
        }

        upper[count] = upperPoint;
        lower[count] = lowerPoint;
        ages[count++] = 0;
    }

    public void Clear() => count = 0;

    public void Advance(float seconds)
    {
        var expiredCount = 0;
        for (var i = 0; i < count; i++)
        {
            ages[i] += seconds;
            expiredCount += ages[i] > lifeSeconds ? 1 : 0;
        }

        RemoveOldest(expiredCount);
    }

    public void Shift(Vector2 delta)
    {
        for (var i = 0; i < count; i++)
        {
            upper[i] += delta;
            lower[i] += delta;
        }
    }

    public void Draw(Painter painter, Sprite sprite, Tint tint)
    {
        if (count > 1)
        {
            painter.PushAlpha(1 - ages[count - 1] / lifeSeconds);
            painter.Draw(sprite, upper.AsSpan(0, count), lower.AsSpan(0, count), tint);
            painter.PopAlpha();
        }
    }

    private void RemoveOldest(int removedCount)
    {
        count -= removedCount;
        Array.Copy(upper, removedCount, upper, 0, count);
        Array.Copy(lower, removedCount, lower, 0, count);
        Array.Copy(ages, removedCount, ages, 0, count);
    }
}
