using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The thread that makes the sound: it alone speaks with the sound device, so that the game never waits for it.</summary>
internal sealed class SoundPlayer : IDisposable
{
    private const int MostVoices = 24;
    private const int MostOfOneClip = 4;
    private const int ClosestInTime = 40;
    private const int LookInterval = 15_000;
    private const float CrossFade = 0.8f;

    private readonly Lock gate = new();
    private readonly AutoResetEvent wake = new(false);
    private readonly Thread thread;
    private readonly float[] volumes = new float[3];
    private readonly List<SoundVoice> voices = [];
    private List<SoundCommand> posted = [];
    private List<SoundCommand> taken = [];
    private SDL_AudioDeviceID device;
    private long nextLook;
    private volatile bool isClosing;

    public SoundPlayer()
    {
        thread = new Thread(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    public void Post(in SoundCommand command)
    {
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
        if (thread.Join(2000))
        {
            wake.Dispose();
        }
    }

    private void Run()
    {
        try
        {
            var last = Stopwatch.GetTimestamp();
            while (!isClosing)
            {
                Take();
                var now = Stopwatch.GetTimestamp();

                // A fade that begins after a long rest still begins at its beginning.
                wake.WaitOne(Tend(Math.Min((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds, 0.02f)));
                last = now;
            }
        }
        catch (Exception error)
        {
            Log.Error("The sound has failed and stays silent", error);
        }
        finally
        {
            voices.ForEach(static voice => voice.End());
            Close();
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
            {
                SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            }
        }
    }

    private void Take()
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
                    Play(command);
                    break;
                case SoundAction.Volume:
                    volumes[(int)command.Group] = command.Volume;
                    break;
                default:
                    Stop(command);
                    break;
            }
        }

        taken.Clear();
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
                voice.Fade(isSame, CrossFade);
                isPlaying |= isSame;
            }
        }

        if (!isPlaying)
        {
            voices.Add(new SoundVoice(command.Id, command.Clip!, SoundGroup.Music, 0));
        }
    }

    private void Play(in SoundCommand command)
    {
        if (volumes[(int)command.Group] == 0 || !IsOpen())
        {
            return;
        }

        var clip = command.Clip!;
        if (clip.Samples is null)
        {
            DecodeFirst(command);
            return;
        }

        Sweep();
        var now = Environment.TickCount64;
        var same = 0;
        foreach (var voice in voices)
        {
            if (voice.Clip == clip)
            {
                same = now - voice.Started < ClosestInTime ? MostOfOneClip : same + 1;
            }
        }

        if (clip.Samples.Length > 0 && same < MostOfOneClip && voices.Count < MostVoices)
        {
            var voice = new SoundVoice(command.Id, clip, command.Group, now);
            voice.Connect(device, volumes[(int)command.Group]);
            voices.Add(voice);
        }
    }

    // The command comes back when the clip is ready, so that nothing else waits for it.
    private void DecodeFirst(SoundCommand command) => Task.Run(() =>
    {
        command.Clip!.Decode();
        Post(command);
    });

    private void Stop(in SoundCommand command)
    {
        foreach (var voice in voices)
        {
            if (command.Action == SoundAction.StopAll || voice.Id == command.Id)
            {
                // Never at once: a wave that is cut clicks.
                voice.Fade(false, voice.Group == SoundGroup.Music ? CrossFade : 0.03f);
            }
        }
    }

    /// <summary>Keeps everything sounding, and tells for how many milliseconds nothing needs to be done.</summary>
    private int Tend(float seconds)
    {
        if (Array.TrueForAll(volumes, static volume => volume == 0))
        {
            // A closed device lets the machine rest.
            Close();
        }

        var rest = Timeout.Infinite;
        foreach (var voice in voices)
        {
            var volume = volumes[(int)voice.Group];
            try
            {
                if (volume == 0)
                {
                    voice.Disconnect();
                }
                else if (voice.Group == SoundGroup.Music && IsOpen())
                {
                    voice.Connect(device, volume);
                }

                voice.Tend(seconds, volume);
            }
            catch (Exception error)
            {
                Log.Once($"The music {voice.Clip.Key} cannot be played: {error.Message}");
                voice.Silence();
            }

            if (voice.IsFading)
            {
                rest = 10;
            }
            else if (rest == Timeout.Infinite && volume > 0)
            {
                rest = device == 0 ? LookInterval : 200;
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
                voices.RemoveAt(i);
            }
        }
    }

    /// <summary>Whether there is a device to play on. One that went away, or never was, is looked for now and then.</summary>
    private bool IsOpen()
    {
        var now = Environment.TickCount64;
        if (now < nextLook)
        {
            return device != 0;
        }

        nextLook = now + LookInterval;
        if (device != 0)
        {
            using var devices = SDL_GetAudioPlaybackDevices();
            if (devices is { Count: > 0 })
            {
                return true;
            }

            // Also the system's sound service may have gone and come back: begin with it anew.
            Close();
            nextLook = now + LookInterval;
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }

        device = Open();
        return device != 0;
    }

    private static unsafe SDL_AudioDeviceID Open()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Once($"No sound: {SDL_GetError()}");
            return 0;
        }

        var opened = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (opened == 0)
        {
            Log.Once($"No sound: {SDL_GetError()}");
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }

        return opened;
    }

    private void Close()
    {
        if (device != 0)
        {
            voices.ForEach(static voice => voice.Disconnect());
            SDL_CloseAudioDevice(device);
            device = 0;
            nextLook = 0;
        }
    }
}
