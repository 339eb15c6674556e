namespace Engine;

/// <summary>The sound thread. Only this thread uses the sound device, so that the game never waits for it.</summary>
internal sealed class SoundPlayer : IDisposable
{
    private const int MaxVoices = 24;
    private const int MaxVoicesPerClip = 4;
    private const int MinInterval = 40;

    // A button that is held down repeats its sound twenty times a second, which would be an unpleasant noise.
    private const int MinInterfaceInterval = 90;
    private const float CrossFade = 0.8f;

    private readonly Lock gate = new();
    private readonly AutoResetEvent wake = new(false);
    private readonly Thread thread;
    private readonly float[] volumes = new float[3];
    private readonly List<SoundVoice> voices = [];
    private readonly Dictionary<SoundClip, long> places = [];
    private readonly List<SoundCommand> waiting = [];
    private readonly SoundDevice device;
    private readonly Action<SoundCommand> play;
    private List<SoundCommand> posted = [];
    private List<SoundCommand> taken = [];
    private int decoding;
    private volatile bool isClosing;

    public SoundPlayer()
    {
        play = Play;
        device = new SoundDevice(() => voices.ForEach(static voice => voice.Disconnect()));
        thread = Guard.Start("Sound", this, static player => player.Run());
        thread.Priority = ThreadPriority.AboveNormal;
    }

    /// <summary>Whether the thread did not end when told to, because it waits for a sound server that hangs.</summary>
    public bool IsStuck { get; private set; }

    public void Post(in SoundCommand command)
    {
        if (isClosing)
        {
            return;
        }

        lock (gate)
        {
            posted.Add(command);
        }

        wake.Set();
    }

    public void Dispose()
    {
        isClosing = true;
        wake.Set();
        IsStuck = !thread.Join(2000);
    }

    private void Run()
    {
        try
        {
            while (!isClosing)
            {
                HandleCommands();
                wake.WaitOne(Update());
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
        lock (gate)
        {
            (posted, taken) = (taken, posted);
        }

        foreach (var command in taken)
        {
            switch (command.Action)
            {
                case SoundAction.Play when command.Group == SoundGroup.Music:
                    PlayMusic(command);
                    break;
                case SoundAction.Play:
                    Prepare(command);
                    break;
                case SoundAction.Decoded:
                    decoding--;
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

        taken.Clear();

        // All sounds wait until no clip is being decoded, so that sounds which were asked for together begin together.
        if (decoding == 0)
        {
            waiting.ForEach(play);
            waiting.Clear();
        }
    }

    private void PlayMusic(in SoundCommand command)
    {
        var isPlaying = false;
        foreach (var voice in voices)
        {
            if (voice.Group == SoundGroup.Music)
            {
                var isSame = voice.Clip == command.Clip;
                voice.Id = isSame ? command.Id : voice.Id;
                voice.Fade(isSame, volumes[(int)SoundGroup.Music], CrossFade);
                isPlaying |= isSame;
            }
        }

        if (!isPlaying)
        {
            // Music goes on where it was stopped the last time.
            var voice = new SoundVoice(command.Id, command.Clip!, SoundGroup.Music, 0)
            {
                Place = places.GetValueOrDefault(command.Clip!),
            };
            voice.Fade(true, volumes[(int)SoundGroup.Music], CrossFade);
            voices.Add(voice);
        }
    }

    private void Prepare(in SoundCommand command)
    {
        if (volumes[(int)command.Group] == 0 || !device.IsOpen())
        {
            return;
        }

        if (command.Clip!.Samples is null)
        {
            decoding++;
            Guard.RunInBackground(command.Clip, Decode);
        }

        waiting.Add(command);
    }

    private void Decode(SoundClip clip)
    {
        clip.Decode();
        Post(new SoundCommand(SoundAction.Decoded));
    }

    private void Play(SoundCommand command)
    {
        var clip = command.Clip!;
        Sweep();
        var now = Environment.TickCount64;
        var closest = command.Group == SoundGroup.Interface ? MinInterfaceInterval : MinInterval;
        var same = 0;
        foreach (var voice in voices)
        {
            if (voice.Clip == clip)
            {
                same = now - voice.Started < closest ? MaxVoicesPerClip : same + 1;
            }
        }

        if (device.Id != 0 && clip.Samples!.Length > 0 && same < MaxVoicesPerClip &&
            (voices.Count < MaxVoices || command.Group == SoundGroup.Interface))
        {
            var voice = new SoundVoice(command.Id, clip, command.Group, now) { Pitch = command.Pitch, Share = command.Volume };
            voice.Connect(device, volumes[(int)command.Group]);
            voices.Add(voice);
        }
    }

    private void Stop(in SoundCommand command)
    {
        var (isAll, id) = (command.Action == SoundAction.StopAll, command.Id);
        waiting.RemoveAll(one => isAll || one.Id == id);
        foreach (var voice in voices)
        {
            if (isAll || voice.Id == id)
            {
                // Fades out in any case: a sound that is cut off clicks.
                voice.Fade(false, 0, voice.Group == SoundGroup.Music ? CrossFade : 0.03f);
            }
        }
    }

    /// <summary>Updates the device and all voices. Returns after how many milliseconds to do so again.</summary>
    private int Update()
    {
        if (!Array.TrueForAll(volumes, static volume => volume == 0))
        {
            // Opened before the first sound is played, which would otherwise come late.
            device.IsOpen();
        }
        else if (voices.TrueForAll(static voice => voice.IsSilent))
        {
            device.Close();
        }

        var rest = Timeout.Infinite;
        foreach (var voice in voices)
        {
            var volume = volumes[(int)voice.Group];
            try
            {
                if (volume == 0 && voice.IsSilent)
                {
                    voice.Disconnect();
                }
                else if (volume > 0 && voice.Group == SoundGroup.Music && device.IsOpen())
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
                rest = 20;
            }
            else if (rest == Timeout.Infinite && volume > 0)
            {
                rest = device.Id == 0 ? SoundDevice.Interval : 200;
            }
        }

        Sweep();
        return rest;
    }

    private void Sweep()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].IsOver)
            {
                voices[i].End();
                if (voices[i].Group == SoundGroup.Music)
                {
                    places[voices[i].Clip] = voices[i].Place;
                }

                voices.RemoveAt(i);
            }
        }
    }
}
