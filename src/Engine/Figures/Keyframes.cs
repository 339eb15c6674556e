namespace Engine;

/// <summary>The keyframes of one value of a part in a motion.</summary>
internal sealed class Keyframes
{
    private readonly float[] times;
    private readonly float[] values;
    private readonly Ease[] eases;
    private readonly float round;

    /// <param name="times">Seconds, rising.</param>
    /// <param name="values">The value at each of them.</param>
    /// <param name="eases">The easing towards each of them.</param>
    /// <param name="round">The length of a loop. 0 for none: then the first and the last value hold.</param>
    public Keyframes(float[] times, float[] values, Ease[] eases, float round)
    {
        this.times = times;
        this.values = values;
        this.eases = eases;
        this.round = round;
    }

    public float At(float time)
    {
        var next = 0;
        while (next < times.Length && times[next] <= time)
        {
            next++;
        }

        if (next > 0 && next < times.Length)
        {
            return Between(next - 1, next, time - times[next - 1], times[next] - times[next - 1]);
        }

        var last = times.Length - 1;
        if (round <= 0 || last == 0)
        {
            return values[next == 0 ? 0 : last];
        }

        // In a loop, the last key blends into the first.
        var gap = round - times[last] + times[0];
        return Between(last, 0, time - times[last] + (next == 0 ? round : 0), gap);
    }

    private float Between(int from, int to, float passed, float gap) => gap <= 0
        ? values[to]
        : values[from] + (values[to] - values[from]) * eases[to].At(passed / gap);
}
