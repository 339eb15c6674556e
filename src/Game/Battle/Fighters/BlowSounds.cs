using Sound;

namespace Character;

/// <summary>The sounds of blows: three of a family, so that none is heard over and over.</summary>
public sealed class BlowSounds
{
    private const int Each = 3;
    private readonly Dictionary<string, (SoundClip?[] Clips, int Last)> families = [];

    /// <summary>One of a family, such as <see cref="AudioConstant.BLADE"/>, and never the one before.</summary>
    public SoundClip? Any(string family)
    {
        if (!families.TryGetValue(family, out var known))
        {
            SoundClip?[] clips =
            [
                .. Enumerable.Range(1, Each)
                    .Select(number => AudioUtility.GetAudioClip(string.Format(null, family, number))),
            ];
            known = (clips, 0);
        }

        var next = (known.Last + Game.Current.Looks.Next(1, Each)) % Each;
        families[family] = known with { Last = next };
        return known.Clips[next];
    }

    /// <summary>How much higher or lower it sounds this time. Notes and the voices of skills stay as they are.</summary>
    public static float Pitch(string family) =>
        family == AudioConstant.CHIME || family.StartsWith("skill_", StringComparison.Ordinal)
            ? 1
            : 0.94f + (0.12f * Game.Current.Looks.NextSingle());
}
