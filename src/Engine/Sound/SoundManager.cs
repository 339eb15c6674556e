namespace Engine;

/// <summary>
/// Plays the clips of content/sounds in three groups: music, sounds of the world, sounds of the interface.
/// </summary>
/// <remarks>Without a window or a sound device, all methods work, but nothing is audible.</remarks>
public sealed class SoundManager : IDisposable
{
    private readonly string folder;
    private readonly Dictionary<string, SoundClip?> clips = [];
    private readonly float[] volumes = [1, 1, 1];
    private SoundPlayer? player;
    private bool isMuted;
    private bool isWindowHidden;
    private int lastId;

    internal SoundManager(string contentFolder) => folder = Path.Combine(contentFolder, "sounds");

    /// <summary>Raised for each request to play a clip, even if there is no sound device.</summary>
    internal event Action<SoundCommand>? PlayRequested;

    /// <summary>The volume of music, from 0 to 1. The other two volumes have the same range.</summary>
    public float MusicVolume
    {
        get => volumes[(int)SoundGroup.Music];
        set => SetVolume(SoundGroup.Music, value);
    }

    public float SoundVolume
    {
        get => volumes[(int)SoundGroup.Sounds];
        set => SetVolume(SoundGroup.Sounds, value);
    }

    public float InterfaceVolume
    {
        get => volumes[(int)SoundGroup.Interface];
        set => SetVolume(SoundGroup.Interface, value);
    }

    /// <summary>Whether all groups are muted. Music pauses, and later continues at the same position.</summary>
    public bool Muted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            SendVolumes();
        }
    }

    /// <summary>Whether all groups are muted because the window is minimised or hidden.</summary>
    internal bool IsWindowHidden
    {
        set
        {
            isWindowHidden = value;
            SendVolumes();
        }
    }

    /// <summary>Whether the sound thread did not end, because it waits for a sound server that hangs.</summary>
    internal bool IsStuck { get; private set; }

    /// <summary>Returns the clip with a key such as button_click, or null if there is none.</summary>
    public SoundClip? Find(string key)
    {
        if (!clips.TryGetValue(key, out var clip))
        {
            var path = Path.Combine(folder, key + ".ogg");
            clip = File.Exists(path) ? new SoundClip(key, path) : null;
            clips[key] = clip;
        }

        return clip;
    }

    /// <summary>Plays a clip in a loop. Other music fades out; if the clip is playing already, it continues.</summary>
    /// <returns>An id for <see cref="Stop"/>, or 0 if nothing plays.</returns>
    public int PlayMusic(SoundClip? clip) => Play(clip, SoundGroup.Music);

    /// <summary>Plays a sound of the world once, unless the clip is already playing several times.</summary>
    /// <param name="clip">The clip, or null for none.</param>
    /// <param name="pitch">The pitch relative to the recording, such as 1.06. Small changes vary frequent sounds.</param>
    /// <returns>An id for <see cref="Stop"/>, or 0 if nothing plays.</returns>
    public int PlaySound(SoundClip? clip, float pitch = 1) => Play(clip, SoundGroup.Sounds, pitch);

    /// <summary>Plays a sound of the interface once.</summary>
    /// <param name="clip">The clip, or null for none.</param>
    /// <param name="volume">The volume relative to that of the group, such as 0.5.</param>
    /// <returns>An id for <see cref="Stop"/>, or 0 if nothing plays.</returns>
    public int PlayInterfaceSound(SoundClip? clip, float volume = 1) => Play(clip, SoundGroup.Interface, volume: volume);

    /// <summary>Stops the sound or music with an id, if it is still playing.</summary>
    public void Stop(int id)
    {
        if (id != 0)
        {
            player?.Post(new SoundCommand(SoundAction.Stop) { Id = id });
        }
    }

    /// <summary>Stops every sound and the music.</summary>
    public void StopAll() => player?.Post(new SoundCommand(SoundAction.StopAll));

    public void Dispose()
    {
        player?.Dispose();
        IsStuck |= player is { IsStuck: true };
        player = null;
    }

    /// <summary>Checks the sound device now, because one may have been connected or disconnected.</summary>
    internal void FindDevice() => player?.Post(new SoundCommand(SoundAction.FindDevice));

    /// <summary>Starts the sound thread. Without it, nothing can be heard.</summary>
    internal void StartThread()
    {
        AlsaMessages.Silence();
        player ??= new SoundPlayer();
        SendVolumes();
    }

    private int Play(SoundClip? clip, SoundGroup group, float pitch = 1, float volume = 1)
    {
        if (clip is null)
        {
            return 0;
        }

        var command = new SoundCommand(SoundAction.Play) { Id = ++lastId, Clip = clip, Group = group, Pitch = pitch, Volume = volume };
        PlayRequested?.Invoke(command);
        player?.Post(command);
        return player is null ? 0 : lastId;
    }

    private void SetVolume(SoundGroup group, float volume)
    {
        volumes[(int)group] = float.IsFinite(volume) ? Math.Clamp(volume, 0, 1) : 0;
        SendVolumes();
    }

    private void SendVolumes()
    {
        for (var group = SoundGroup.Music; group <= SoundGroup.Interface; group++)
        {
            var volume = isMuted || isWindowHidden ? 0 : volumes[(int)group];
            player?.Post(new SoundCommand(SoundAction.Volume) { Group = group, Volume = volume });
        }
    }
}
