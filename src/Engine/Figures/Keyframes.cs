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
        var nextIndex = 0;
        while (nextIndex < times.Length && times[nextIndex] <= time)
        {
            nextIndex++;
        }

        if (nextIndex > 0 && nextIndex < times.Length)
        {
            return Interpolate(nextIndex - 1, nextIndex, time - times[nextIndex - 1], times[nextIndex] - times[nextIndex - 1]);
        }

        var lastIndex = times.Length - 1;
        if (loopLength <= 0 || lastIndex == 0)
        {
            return values[nextIndex == 0 ? 0 : lastIndex];
        }

        var loopGap = loopLength - times[lastIndex] + times[0];
        return Interpolate(lastIndex, 0, time - times[lastIndex] + (nextIndex == 0 ? loopLength : 0), loopGap);
    }

    private float Interpolate(int from, int to, float elapsed, float gap) => gap <= 0
        ? values[to]
        : values[from] + (values[to] - values[from]) * eases[to].At(elapsed / gap);
}
