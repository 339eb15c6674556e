namespace Engine;

/// <summary>The keyframes of one value of a part in a motion.</summary>
internal sealed class Keyframes
{
    private readonly float[] times;
    private readonly float[] values;
    private readonly Ease[] eases;
    private readonly float loopLength;

    /// <param name="times">The times of the keys in seconds, in ascending order.</param>
    /// <param name="values">The value of each key.</param>
    /// <param name="eases">The easing curve that leads to each key.</param>
    /// <param name="loopLength">The length of a loop, in which the last key leads to the first. If 0, the first value
    /// also holds before its key, and the last one after its key.</param>
    public Keyframes(float[] times, float[] values, Ease[] eases, float loopLength)
    {
        this.times = times;
        this.values = values;
        this.eases = eases;
        this.loopLength = loopLength;
    }

    /// <summary>Returns the value at a time.</summary>
    public float At(float time)
    {
        var next = 0;
        while (next < times.Length && times[next] <= time)
        {
            next++;
        }

        if (next > 0 && next < times.Length)
        {
            return Interpolate(next - 1, next, time - times[next - 1], times[next] - times[next - 1]);
        }

        var last = times.Length - 1;
        if (loopLength <= 0 || last == 0)
        {
            return values[next == 0 ? 0 : last];
        }

        var loopGap = loopLength - times[last] + times[0];
        return Interpolate(last, 0, time - times[last] + (next == 0 ? loopLength : 0), loopGap);
    }

    private float Interpolate(int from, int to, float elapsed, float gap) => gap <= 0
        ? values[to]
        : values[from] + (values[to] - values[from]) * eases[to].At(elapsed / gap);
}
