namespace Engine;

/// <summary>Plays the clips of content/sounds in three groups: music, sounds of the world, sounds of the interface.</summary>
/// <remarks>Without a window, or without a sound device, everything works and nothing is heard.</remarks>
public sealed class SoundManager : IDisposable
{
    private readonly string folder;
    private readonly Dictionary<string, SoundClip?> clips = [];
    private readonly float[] volumes = [1, 1, 1];
    private SoundPlayer? player;
    private bool muted;
    private bool asleep;
    private int lastId;

    internal SoundManager(string contentFolder) => folder = Path.Combine(contentFolder, "sounds");

    /// <summary>Raised with all that is to sound, also where nothing can be heard.</summary>
    internal event Action<SoundCommand>? Asked;

    /// <summary>From 0 to 1, like the other two.</summary>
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

    /// <summary>Silences everything for a while. Music rests and goes on where it was.</summary>
    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            TellVolumes();
        }
    }

    /// <summary>Silences everything while nobody can see the game.</summary>
    internal bool Asleep
    {
        set
        {
            asleep = value;
            TellVolumes();
        }
    }

    /// <summary>Whether a sound service that does not answer still keeps it from ending, after it was let go of.</summary>
    internal bool IsStuck { get; private set; }

    /// <summary>The clip under a key such as button_click, or none.</summary>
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

    /// <summary>Plays a clip over and over. The music before it fades away; the same clip just plays on.</summary>
    /// <returns>A number to stop it by; 0 when nothing plays.</returns>
    public int PlayMusic(SoundClip? clip) => Play(clip, SoundGroup.Music);

    /// <summary>Plays a sound of the world once. One that already sounds several times is left out.</summary>
    /// <param name="clip">What to play.</param>
    /// <param name="pitch">How much higher than recorded, such as 1.06: what is heard often should not always be the same.</param>
    /// <returns>A number to stop it by; 0 when nothing plays.</returns>
    public int PlaySound(SoundClip? clip, float pitch = 1) => Play(clip, SoundGroup.Sounds, pitch);

    /// <summary>Plays a sound of the interface once.</summary>
    /// <param name="clip">What to play.</param>
    /// <param name="volume">How loud, such as 0.5 for half of the usual.</param>
    /// <returns>A number to stop it by; 0 when nothing plays.</returns>
    public int PlayInterfaceSound(SoundClip? clip, float volume = 1) => Play(clip, SoundGroup.Interface, volume: volume);

    /// <summary>Stops what was started under a number, if it still plays.</summary>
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

    /// <summary>Looks at once for a sound device, if there is none.</summary>
    internal void FindDevice() => player?.Post(new SoundCommand(SoundAction.FindDevice));

    /// <summary>Begins to be heard.</summary>
    internal void Open()
    {
        AlsaMessages.Silence();
        player ??= new SoundPlayer();
        TellVolumes();
    }

    private int Play(SoundClip? clip, SoundGroup group, float pitch = 1, float volume = 1)
    {
        if (clip is null)
        {
            return 0;
        }

        var command = new SoundCommand(SoundAction.Play) { Id = ++lastId, Clip = clip, Group = group, Pitch = pitch, Volume = volume };
        Asked?.Invoke(command);
        player?.Post(command);
        return player is null ? 0 : lastId;
    }

    private void SetVolume(SoundGroup group, float volume)
    {
        volumes[(int)group] = float.IsFinite(volume) ? Math.Clamp(volume, 0, 1) : 0;
        TellVolumes();
    }

    private void TellVolumes()
    {
        for (var group = SoundGroup.Music; group <= SoundGroup.Interface; group++)
        {
            var volume = muted || asleep ? 0 : volumes[(int)group];
            player?.Post(new SoundCommand(SoundAction.Volume) { Group = group, Volume = volume });
        }
    }
}
