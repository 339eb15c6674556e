namespace Engine;

/// <summary>
/// The sound thread. Only this thread opens, closes and checks the sound device, so that the game never waits for it.
/// </summary>
internal sealed class SoundPlayer : IDisposable
{
    private const int MaxVoices = 24;
    private const int MaxVoicesPerClip = 4;

    // The shortest time in milliseconds between two starts of the same clip. It is longer for sounds of the interface:
    // a button that is held down repeats its sound twenty times per second, which would be an unpleasant noise.
    private const int MinMillisecondsBetweenStarts = 40;
    private const int MinInterfaceMillisecondsBetweenStarts = 90;

    private const float CrossFadeSeconds = 0.8f;

    private readonly Lock postedLock = new();
    private readonly AutoResetEvent wakeUp = new(false);
    private readonly Thread thread;
    private readonly float[] volumes = new float[3];
    private readonly List<SoundVoice> voices = [];

    // Where each piece of music was stopped, in samples per channel.
    private readonly Dictionary<SoundClip, long> musicPositions = [];

    // Clips to play as soon as none is being decoded.
    private readonly List<SoundCommand> waitingCommands = [];
    private readonly SoundDevice device;
    private readonly Action<SoundCommand> playSound;

    // Two lists that are swapped: the game's thread fills one, and the sound thread handles the other.
    private List<SoundCommand> postedCommands = [];
    private List<SoundCommand> handledCommands = [];
    private int decodingCount;
    private volatile bool isClosing;

    public SoundPlayer()
    {
        playSound = PlaySound;
        device = new SoundDevice(() => voices.ForEach(static voice => voice.Disconnect()));
        thread = Guard.StartThread("Sound", this, static player => player.Run());
        thread.Priority = ThreadPriority.AboveNormal;
    }

    /// <summary>
    /// Whether the thread has not ended after <see cref="Dispose"/>, because it waits for a sound server that hangs.
    /// </summary>
    public bool IsStuck { get; private set; }

    public void Post(in SoundCommand command)
    {
        if (isClosing)
        {
            return;
        }

        lock (postedLock)
        {
            postedCommands.Add(command);
        }

        wakeUp.Set();
    }

    public void Dispose()
    {
        isClosing = true;
        wakeUp.Set();
        IsStuck = !thread.Join(2000);
    }

    private void Run()
    {
        try
        {
            while (!isClosing)
            {
                HandleCommands();
                wakeUp.WaitOne(UpdateVoices());
            }
        }
        finally
        {
            isClosing = true;
            voices.ForEach(static voice => voice.End());
            device.Dispose();
        }
    }

    private void HandleCommands()
    {
        lock (postedLock)
        {
            (postedCommands, handledCommands) = (handledCommands, postedCommands);
        }

        foreach (var command in handledCommands)
        {
            switch (command.Action)
            {
                case SoundAction.Play when command.Group == SoundGroup.Music:
                    PlayMusic(command);
                    break;
                case SoundAction.Play:
                    DecodeAndQueue(command);
                    break;
                case SoundAction.Decoded:
                    decodingCount--;
                    break;
                case SoundAction.Volume:
                    volumes[(int)command.Group] = command.Volume;
                    break;
                case SoundAction.FindDevice:
                    device.RequestCheck();
                    break;
                case SoundAction.Stop or SoundAction.StopAll:
                    Stop(command);
                    break;
            }
        }

        handledCommands.Clear();

        // All sounds wait until no clip is being decoded, so that sounds which were requested together begin together.
        if (decodingCount == 0)
        {
            waitingCommands.ForEach(playSound);
            waitingCommands.Clear();
        }
    }

    private void PlayMusic(in SoundCommand command)
    {
        var isPlaying = false;
        foreach (var voice in voices)
        {
            if (voice.Group == SoundGroup.Music)
            {
                var isSameClip = voice.Clip == command.Clip;
                voice.Id = isSameClip ? command.Id : voice.Id;
                voice.Fade(isSameClip, volumes[(int)SoundGroup.Music], CrossFadeSeconds);
                isPlaying |= isSameClip;
            }
        }

        if (!isPlaying)
        {
            // Music continues where it was last stopped.
            var voice = new SoundVoice(command.Id, command.Clip!, SoundGroup.Music, 0)
            {
                Position = musicPositions.GetValueOrDefault(command.Clip!),
            };
            voice.Fade(true, volumes[(int)SoundGroup.Music], CrossFadeSeconds);
            voices.Add(voice);
        }
    }

    private void DecodeAndQueue(in SoundCommand command)
    {
        if (volumes[(int)command.Group] == 0 || !device.EnsureOpen())
        {
            return;
        }

        if (command.Clip!.Samples is null)
        {
            decodingCount++;
            Guard.RunInBackground(command.Clip, Decode);
        }

        waitingCommands.Add(command);
    }

    private void Decode(SoundClip clip)
    {
        clip.Decode();
        Post(new SoundCommand(SoundAction.Decoded));
    }

    private void PlaySound(SoundCommand command)
    {
        var clip = command.Clip!;
        RemoveEndedVoices();
        var now = Environment.TickCount64;
        var minInterval = command.Group == SoundGroup.Interface ? MinInterfaceMillisecondsBetweenStarts : MinMillisecondsBetweenStarts;

        // The number of voices that play this clip. If one of them has just started, the clip counts as played too
        // often.
        var voicesOfClip = 0;
        foreach (var voice in voices)
        {
            if (voice.Clip == clip)
            {
                voicesOfClip = now - voice.StartTime < minInterval ? MaxVoicesPerClip : voicesOfClip + 1;
            }
        }

        if (device.Id != 0 && clip.Samples!.Length > 0 && voicesOfClip < MaxVoicesPerClip &&
            (voices.Count < MaxVoices || command.Group == SoundGroup.Interface))
        {
            var voice = new SoundVoice(command.Id, clip, command.Group, now) { Pitch = command.Pitch, RelativeVolume = command.Volume };
            voice.Connect(device, volumes[(int)command.Group]);
            voices.Add(voice);
        }
    }

    private void Stop(in SoundCommand command)
    {
        var (isAll, id) = (command.Action == SoundAction.StopAll, command.Id);
        waitingCommands.RemoveAll(request => isAll || request.Id == id);
        foreach (var voice in voices)
        {
            if (isAll || voice.Id == id)
            {
                // Every voice fades out, because a sound that is cut off clicks.
                voice.Fade(false, 0, voice.Group == SoundGroup.Music ? CrossFadeSeconds : 0.03f);
            }
        }
    }

    /// <summary>Updates the device and all voices. Returns the milliseconds until the next update.</summary>
    private int UpdateVoices()
    {
        if (!Array.TrueForAll(volumes, static volume => volume == 0))
        {
            // The device is opened in advance. Otherwise the first sound would be late.
            device.EnsureOpen();
        }
        else if (voices.TrueForAll(static voice => voice.IsSilent))
        {
            device.Close();
        }

        var updateInterval = Timeout.Infinite;
        foreach (var voice in voices)
        {
            var volume = volumes[(int)voice.Group];
            try
            {
                if (volume == 0 && voice.IsSilent)
                {
                    voice.Disconnect();
                }
                else if (volume > 0 && voice.Group == SoundGroup.Music && device.EnsureOpen())
                {
                    voice.Connect(device, volume);
                }

                voice.Update(volume);
            }
            catch (Exception error)
            {
                Log.WarningOnce($"The music {voice.Clip.Key} cannot be played: {error.Message}");
                voice.Silence();
            }

            if (voice.IsFading)
            {
                updateInterval = 20;
            }
            else if (updateInterval == Timeout.Infinite && volume > 0)
            {
                updateInterval = device.Id == 0 ? SoundDevice.CheckIntervalMilliseconds : 200;
            }
        }

        RemoveEndedVoices();
        return updateInterval;
    }

    private void RemoveEndedVoices()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].IsOver)
            {
                voices[i].End();
                if (voices[i].Group == SoundGroup.Music)
                {
                    musicPositions[voices[i].Clip] = voices[i].Position;
                }

                voices.RemoveAt(i);
            }
        }
    }
}
