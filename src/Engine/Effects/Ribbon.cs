using System.Numerics;

namespace Engine;

/// <summary>
/// The latest path of a moving thing, as a band: each point has two edges, and the oldest comes first.
/// </summary>
internal sealed class Ribbon(int most, float life)
{
    private readonly Vector2[] upper = new Vector2[most];
    private readonly Vector2[] lower = new Vector2[most];
    private readonly float[] ages = new float[most];
    private int count;

    public void Add(Vector2 one, Vector2 other)
    {
        if (count == most)
        {
            Drop(1);
        }

        upper[count] = one;
        lower[count] = other;
        ages[count++] = 0;
    }

    public void Clear() => count = 0;

    public void Advance(float seconds)
    {
        var old = 0;
        for (var i = 0; i < count; i++)
        {
            ages[i] += seconds;
            old += ages[i] > life ? 1 : 0;
        }

        Drop(old);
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
            painter.PushAlpha(1 - ages[count - 1] / life);
            painter.Draw(sprite, upper.AsSpan(0, count), lower.AsSpan(0, count), tint);
            painter.PopAlpha();
        }
    }

    private void Drop(int old)
    {
        count -= old;
        Array.Copy(upper, old, upper, 0, count);
        Array.Copy(lower, old, lower, 0, count);
        Array.Copy(ages, old, ages, 0, count);
    }
}
