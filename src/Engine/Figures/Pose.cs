namespace Engine;

/// <summary>
/// The values of all parts of a figure at one moment: six for each part, in the order of <see cref="Channel"/>.
/// </summary>
internal static class Pose
{
    public const int ValuesPerPart = 6;
    private static readonly float[] RestValues = [0, 0, 0, 1, 1, 1];

    public static void SetToRest(Span<float> pose)
    {
        for (var i = 0; i < pose.Length; i += ValuesPerPart)
        {
            RestValues.CopyTo(pose[i..]);
        }
    }

    /// <summary>Interpolates linearly between two poses.</summary>
    public static void Blend(ReadOnlySpan<float> from, Span<float> to, float share)
    {
        for (var i = 0; i < to.Length; i++)
        {
            to[i] = from[i] + (to[i] - from[i]) * share;
        }
    }

    /// <summary>Adds a pose to another: rotations and movements are added, scales and opacities multiplied.</summary>
    public static void Combine(ReadOnlySpan<float> addedPose, Span<float> pose)
    {
        for (var i = 0; i < pose.Length; i += ValuesPerPart)
        {
            pose[i] += addedPose[i];
            pose[i + 1] += addedPose[i + 1];
            pose[i + 2] += addedPose[i + 2];
            pose[i + 3] *= addedPose[i + 3];
            pose[i + 4] *= addedPose[i + 4];
            pose[i + 5] *= addedPose[i + 5];
        }
    }

    /// <summary>
    /// Brings all angles into the range from -180 to 180 degrees, so that blending out of a somersault doesn't play it
    /// backwards.
    /// </summary>
    public static void NormalizeAngles(Span<float> pose)
    {
        for (var i = 0; i < pose.Length; i += ValuesPerPart)
        {
            pose[i] = MathF.IEEERemainder(pose[i], 360);
        }
    }
}
