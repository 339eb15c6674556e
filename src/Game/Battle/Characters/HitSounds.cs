using Sound;

namespace Character;

/// <summary>The sounds of hits. Each family has three variants, and none plays twice in a row.</summary>
public sealed class HitSounds
{
    private const int ClipsPerFamily = 3;

    // Late in the game there are twenty hits a second. Sounds of one family that would follow within this time are
    // skipped.
    private const double Gap = 0.18;
    private const double VoiceGap = 0.12;
    private const double MaxVoiceDelay = 0.6;
    private readonly Dictionary<string, (SoundClip?[] Clips, int Last, double Heard)> families = [];
    private double nextVoice;

    /// <summary>
    /// Returns a random sound of a family, such as <see cref="AudioConstant.BLADE"/>, other than the last one, or null
    /// if the family was heard a moment ago.
    /// </summary>
    public SoundClip? PickRandom(string family)
    {
        if (!families.TryGetValue(family, out var known))
        {
            SoundClip?[] clips =
            [
                .. Enumerable.Range(1, ClipsPerFamily)
                    .Select(number => AudioUtility.GetAudioClip(string.Format(null, family, number))),
            ];
            known = (clips, 0, double.MinValue);
        }

        var now = Game.Current.Clock.RealTime;
        if (now - known.Heard < Gap)
        {
            return null;
        }

        var next = (known.Last + Game.Current.VisualRandom.Next(1, ClipsPerFamily)) % ClipsPerFamily;
        families[family] = known with { Last = next, Heard = now };
        return known.Clips[next];
    }

    /// <summary>Returns by how many seconds to delay the sound of a skill, so that no two begin at once.</summary>
    public float GetVoiceDelay()
    {
        var now = Game.Current.Clock.RealTime;
        var wait = Math.Clamp(nextVoice - now, 0, MaxVoiceDelay);
        nextVoice = now + wait + VoiceGap;
        return (float)wait;
    }

    /// <summary>Returns a random pitch, so that repeated sounds differ. Chimes and skills keep their pitch.</summary>
    public static float Pitch(string family) =>
        family == AudioConstant.CHIME || family.StartsWith("skill_", StringComparison.Ordinal)
            ? 1
            : 0.94f + (0.12f * Game.Current.VisualRandom.NextSingle());
}
