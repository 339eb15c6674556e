using Sound;

namespace Character;

/// <summary>
/// The sounds of hits and skills. A family of hit sounds, such as blade, has three variants, and none plays twice in a
/// row. A skill has only one sound.
/// </summary>
public sealed class HitSounds
{
    private const int ClipsPerFamily = 3;

    // Minimum seconds between two sounds of one family. Late in the game there are twenty hits a second; most of their
    // sounds are skipped.
    private const double MinHitSoundInterval = 0.18;
    private const double SkillSoundInterval = 0.12;
    private const double MaxSkillSoundDelay = 0.6;
    private readonly Dictionary<string, (SoundClip?[] Clips, int LastIndex, double LastTime)> families = [];
    private double nextSkillSoundTime;

    /// <summary>
    /// Returns a random sound of a family, such as <see cref="AudioConstant.BLADE"/>, other than the last one, or null
    /// if the family was heard a moment ago.
    /// </summary>
    public SoundClip? PickRandom(string family)
    {
        if (!families.TryGetValue(family, out var sounds))
        {
            SoundClip?[] clips =
            [
                .. Enumerable.Range(1, ClipsPerFamily)
                    .Select(number => AudioUtility.GetAudioClip(string.Format(null, family, number))),
            ];
            sounds = (clips, 0, double.MinValue);
        }

        var now = Game.Current.Clock.RealTime;
        if (now - sounds.LastTime < MinHitSoundInterval)
        {
            return null;
        }

        var clipIndex = (sounds.LastIndex + Game.Current.VisualRandom.Next(1, ClipsPerFamily)) % ClipsPerFamily;
        families[family] = sounds with { LastIndex = clipIndex, LastTime = now };
        return sounds.Clips[clipIndex];
    }

    /// <summary>
    /// Returns by how many seconds to delay the sound of a skill, so that sounds don't all begin at once. Each call
    /// delays the next sound.
    /// </summary>
    public float GetSkillSoundDelay()
    {
        var now = Game.Current.Clock.RealTime;
        var delay = Math.Clamp(nextSkillSoundTime - now, 0, MaxSkillSoundDelay);
        nextSkillSoundTime = now + delay + SkillSoundInterval;
        return (float)delay;
    }

    /// <summary>
    /// Returns a random pitch, so that repeated sounds differ. The sounds of chimes and skills keep their pitch.
    /// </summary>
    public static float GetRandomPitch(string family) =>
        family == AudioConstant.CHIME || family.StartsWith("skill_", StringComparison.Ordinal)
            ? 1
            : 0.94f + (0.12f * Game.Current.VisualRandom.NextSingle());
}
