using Sound;

namespace Character;

/// <summary>The sounds of blows: three of a family, so that none is heard over and over.</summary>
public sealed class BlowSounds
{
    private const int Each = 3;
    private readonly Dictionary<string, SoundClip?[]> families = [];

    /// <summary>One of a family, such as <see cref="AudioConstant.BLADE"/>.</summary>
    public SoundClip? Any(string family)
    {
        if (!families.TryGetValue(family, out var clips))
        {
            families[family] = clips =
            [
                .. Enumerable.Range(1, Each)
                    .Select(number => AudioUtility.GetAudioClip(string.Format(null, family, number))),
            ];
        }

        return clips[Game.Current.Looks.Next(Each)];
    }
}
