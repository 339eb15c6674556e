using Sound;

namespace Character;

/// <summary>The sounds of blows: three of a family, so that none is heard over and over.</summary>
public sealed class BlowSounds
{
    private const int Each = 3;

    // Late in the game blows fall twenty times a second: those of one kind that nobody could tell apart are heard as one.
    private const double Gap = 0.18;
    private const double VoiceGap = 0.12;
    private const double MostWait = 0.6;
    private readonly Dictionary<string, (SoundClip?[] Clips, int Last, double Heard)> families = [];
    private double nextVoice;

    /// <summary>
    /// One of a family, such as <see cref="AudioConstant.BLADE"/>, and never the one before; none if that has only begun.
    /// </summary>
    public SoundClip? Any(string family)
    {
        if (!families.TryGetValue(family, out var known))
        {
            SoundClip?[] clips =
            [
                .. Enumerable.Range(1, Each)
                    .Select(number => AudioUtility.GetAudioClip(string.Format(null, family, number))),
            ];
            known = (clips, 0, double.MinValue);
        }

        var now = Game.Current.Clock.RealTime;
        if (now - known.Heard < Gap)
        {
            return null;
        }

        var next = (known.Last + Game.Current.Looks.Next(1, Each)) % Each;
        families[family] = known with { Last = next, Heard = now };
        return known.Clips[next];
    }

    /// <summary>The seconds until a skill may be heard: those that are cast together would be a bang.</summary>
    public float WaitForVoice()
    {
        var now = Game.Current.Clock.RealTime;
        var wait = Math.Clamp(nextVoice - now, 0, MostWait);
        nextVoice = now + wait + VoiceGap;
        return (float)wait;
    }

    /// <summary>How much higher or lower it sounds this time. Notes and the voices of skills stay as they are.</summary>
    public static float Pitch(string family) =>
        family == AudioConstant.CHIME || family.StartsWith("skill_", StringComparison.Ordinal)
            ? 1
            : 0.94f + (0.12f * Game.Current.Looks.NextSingle());
}
