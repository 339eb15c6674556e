namespace Sound;

/// <summary>Finds sounds by their names.</summary>
public static class AudioUtility
{
    public static SoundClip? GetAudioClip(AudioClipName audioClipName) =>
        GetAudioClip(Enum.GetName(audioClipName) ?? "");

    /// <summary>Returns the clip with a key such as blade_2, or null.</summary>
    public static SoundClip? GetAudioClip(string audioClipName) =>
        Singleton.Of<LoadResourceService>().LoadAsset<SoundClip>(audioClipName);
}
