using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the machine makes sound with. It may be missing, go away and come back at any time.</summary>
/// <param name="closing">Lets go of everything that plays on it.</param>
internal sealed unsafe class SoundDevice(Action closing) : IDisposable
{
    /// <summary>The milliseconds from one look for it to the next.</summary>
    public const int Interval = 15_000;

    // In milliseconds: the system has turned to another device by then, and the game's thread has heard of it.
    private const int Moment = 500;

    // Bound for as long as the device is open: the library locks up for good when one is let go of just while the system
    // turns to another device, such as headphones. This can go once SDL_UnbindAudioStreams gives back the lock that it took.
    private readonly Stack<nint> resting = [];
    private long nextLook;

    /// <summary>Held while the library's sound begins or ends: whoever takes its events just then may crash, or wait for ever.</summary>
    public static Lock Renewal { get; } = new();

    public SDL_AudioDeviceID Id { get; private set; }

    /// <summary>Whether it can be played on. It is opened when it is first needed, and looked for now and then.</summary>
    public bool IsOpen()
    {
        var now = Environment.TickCount64;
        if (now >= nextLook)
        {
            if (!IsWell() && SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
            {
                // Headphones may just be pulled out. To begin anew while that goes on would end the program, or stop it for good.
                Thread.Sleep(Moment);
            }

            if (!IsWell())
            {
                Close();
                Open();
            }

            nextLook = now + Interval;
        }

        return Id != 0;
    }

    /// <summary>Has the next question look for it, whenever the last look was.</summary>
    public void LookAgain() => nextLook = 0;

    /// <summary>Lends a stream through which the open device asks for samples of a form; none if there can be none.</summary>
    public SDL_AudioStream* Lend(SDL_AudioSpec form)
    {
        if (resting.TryPop(out var rested))
        {
            SDL_SetAudioStreamFormat((SDL_AudioStream*)rested, &form, null);
            return (SDL_AudioStream*)rested;
        }

        var stream = SDL_CreateAudioStream(&form, null);
        if (stream is null || !SDL_BindAudioStream(Id, stream))
        {
            Log.Once($"A sound cannot be played: {SDL_GetError()}");
            SDL_DestroyAudioStream(stream);
            return null;
        }

        return stream;
    }

    /// <summary>Takes a stream back. Afterwards it asks nobody any more.</summary>
    public void TakeBack(SDL_AudioStream* stream)
    {
        SDL_SetAudioStreamGetCallback(stream, null, 0);
        SDL_ClearAudioStream(stream);
        resting.Push((nint)stream);
    }

    /// <summary>Lets the machine rest until there is something to hear again.</summary>
    public void Close()
    {
        if (Id != 0)
        {
            closing();
            SDL_CloseAudioDevice(Id);
            while (resting.TryPop(out var stream))
            {
                SDL_DestroyAudioStream((SDL_AudioStream*)stream);
            }

            Id = 0;
            nextLook = 0;
        }
    }

    public void Dispose()
    {
        Close();
        End();
    }

    /// <summary>Begins with the library's sound, or once more: the system's sound service may have gone and come back.</summary>
    public static bool BeginAnew()
    {
        lock (Renewal)
        {
            End();
            return Begin();
        }
    }

    private bool IsWell()
    {
        if (Id == 0)
        {
            Id = OpenDefault();
        }

        return Id != 0 && !IsLost();
    }

    // Whoever plays on one that is gone plays on unheard, also where others are left: so it is when a sound service begins anew.
    private bool IsLost()
    {
        var name = SDL_GetAudioDeviceName(Id);
        using var devices = SDL_GetAudioPlaybackDevices();
        for (var i = 0; i < devices?.Count; i++)
        {
            if (SDL_GetAudioDeviceName(devices[i]) == name)
            {
                return false;
            }
        }

        return true;
    }

    private static SDL_AudioDeviceID OpenDefault()
    {
        // Samples for 85 ms at a time, half of which a sound service keeps for itself: it sounds on while memory is tidied.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "4096"u8);
        return SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
    }

    private void Open()
    {
        var isBare = PulseAudio.IsBare();
        if (!isBare && BeginAnew())
        {
            Id = OpenDefault();
        }

        if (Id == 0)
        {
            var reason = isBare ? "PulseAudio has nothing to play on." : SDL_GetError();
            Log.Once($"No sound: {SystemLibraries.ExplainSilence() ?? reason}");
        }
    }

    private static void End()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    private static bool Begin()
    {
        if (OperatingSystem.IsLinux())
        {
            // SDL's way through PipeWire, which newer systems would take, locks up when it opens a device just while outputs
            // change. This can go once it does not.
            SDL_SetHintWithPriority(
                SDL_HINT_AUDIO_DRIVER, "pulseaudio,pipewire,alsa,sndio,jack"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        }

        var isReady = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (isReady && SDL_GetCurrentAudioDriver() == "pulseaudio")
        {
            // Here a thread of the library that waits for new devices makes way for every other program, also while it holds the
            // lock that the samples pass: on a busy machine they came up to 0.3 s late. Begun like this, it does not.
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_THREAD_PRIORITY_POLICY, "rr"u8);
            isReady = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_ResetHint(SDL_HINT_THREAD_PRIORITY_POLICY);
        }

        return isReady;
    }
}
