using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The machine's sound output. It may be missing, disappear and come back at any time.</summary>
/// <param name="onClosing">Called before the device is closed. Has to return all rented streams.</param>
internal sealed unsafe class SoundDevice(Action onClosing) : IDisposable
{
    /// <summary>The time between two checks of the device, in milliseconds.</summary>
    public const int CheckIntervalMilliseconds = 15_000;

    // The time in milliseconds within which the system switches to another device and SDL reports it.
    private const int DeviceSwitchMilliseconds = 500;

    // Unused streams, still bound to the device: SDL deadlocks if one is unbound just while the system switches to
    // another device, such as headphones. This can go once SDL_UnbindAudioStreams releases the lock that it took.
    private readonly Stack<nint> pooledStreams = [];
    private long nextCheckTime;

    /// <summary>Held while SDL's audio system starts or stops. Polling events then may crash or deadlock.</summary>
    public static Lock RestartLock { get; } = new();

    public SDL_AudioDeviceID Id { get; private set; }

    /// <summary>Whether sound can be played. Opens the device if needed, and checks it every 15 seconds.</summary>
    public bool EnsureOpen()
    {
        var now = Environment.TickCount64;
        if (now >= nextCheckTime)
        {
            if (!EnsureDevice() && SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
            {
                // Headphones may just have been unplugged. Restarting SDL's audio meanwhile may crash or deadlock.
                Thread.Sleep(DeviceSwitchMilliseconds);
            }

            if (!EnsureDevice())
            {
                Close();
                RestartAndOpen();
            }

            nextCheckTime = now + CheckIntervalMilliseconds;
        }

        return Id != 0;
    }

    /// <summary>Makes the next call of <see cref="EnsureOpen"/> check the device.</summary>
    public void RequestCheck() => nextCheckTime = 0;

    /// <summary>Returns a stream that plays samples of a format on the open device, or null if that fails.</summary>
    public SDL_AudioStream* RentStream(SDL_AudioSpec spec)
    {
        if (pooledStreams.TryPop(out var pooled))
        {
            SDL_SetAudioStreamFormat((SDL_AudioStream*)pooled, &spec, null);
            return (SDL_AudioStream*)pooled;
        }

        var stream = SDL_CreateAudioStream(&spec, null);
        if (stream is null || !SDL_BindAudioStream(Id, stream))
        {
            Log.WarningOnce($"A sound cannot be played: {SDL_GetError()}");
            SDL_DestroyAudioStream(stream);
            return null;
        }

        return stream;
    }

    /// <summary>Takes a stream back for reuse. Its callback is not called any more.</summary>
    public void ReturnStream(SDL_AudioStream* stream)
    {
        SDL_SetAudioStreamGetCallback(stream, null, 0);
        SDL_ClearAudioStream(stream);
        pooledStreams.Push((nint)stream);
    }

    /// <summary>Closes the device, which saves power while nothing is audible.</summary>
    public void Close()
    {
        if (Id != 0)
        {
            onClosing();
            SDL_CloseAudioDevice(Id);
            while (pooledStreams.TryPop(out var stream))
            {
                SDL_DestroyAudioStream((SDL_AudioStream*)stream);
            }

            Id = 0;
            nextCheckTime = 0;
        }
    }

    public void Dispose()
    {
        Close();
        StopAudio();
    }

    /// <summary>
    /// Starts SDL's audio system, or restarts it, which is necessary after the sound server was restarted. Returns
    /// whether it runs.
    /// </summary>
    public static bool Restart()
    {
        lock (RestartLock)
        {
            StopAudio();
            return StartAudio();
        }
    }

    private bool EnsureDevice()
    {
        if (Id == 0)
        {
            Id = OpenDefaultDevice();
        }

        return Id != 0 && !IsDeviceLost();
    }

    // SDL reports no error when its device is gone, as after a restart of the sound server.
    private bool IsDeviceLost()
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

    private static SDL_AudioDeviceID OpenDefaultDevice()
    {
        // A buffer of 85 ms, of which a sound server uses half. It bridges the pause of a garbage collection.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "4096"u8);
        return SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
    }

    private void RestartAndOpen()
    {
        var hasNoOutput = PulseAudio.HasNoOutput();
        if (!hasNoOutput && Restart())
        {
            Id = OpenDefaultDevice();
        }

        if (Id == 0)
        {
            var reason = hasNoOutput ? "PulseAudio has no output device." : SDL_GetError();
            Log.WarningOnce($"No sound: {SystemLibraries.ExplainNoSound() ?? reason}");
        }
    }

    private static void StopAudio()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    private static bool StartAudio()
    {
        if (OperatingSystem.IsLinux())
        {
            // PulseAudio comes first: SDL's driver for PipeWire, which newer systems would use, deadlocks if a device
            // is opened just while the outputs change. This can go once it does not.
            SDL_SetHintWithPriority(
                SDL_HINT_AUDIO_DRIVER, "pulseaudio,pipewire,alsa,sndio,jack"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        }

        var isStarted = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (isStarted && SDL_GetCurrentAudioDriver() == "pulseaudio")
        {
            // With PulseAudio, SDL's thread that waits for new devices lowers its priority, but holds a lock that the
            // thread with the samples needs: on a busy machine, samples came up to 0.3 s late. This hint prevents that.
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_THREAD_PRIORITY_POLICY, "rr"u8);
            isStarted = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_ResetHint(SDL_HINT_THREAD_PRIORITY_POLICY);
        }

        return isStarted;
    }
}
