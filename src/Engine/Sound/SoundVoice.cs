using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>One clip that sounds right now. Music is decoded a second ahead, everything else at once.</summary>
internal sealed unsafe class SoundVoice(int id, SoundClip clip, SoundGroup group, long started)
{
    private SDL_AudioStream* stream;
    private VorbisReader? music;
    private float[] part = [];
    private float level = group == SoundGroup.Music ? 0 : 1;
    private float target = 1;
    private float pace = 3;

    public int Id { get; set; } = id;

    public SoundClip Clip => clip;

    public SoundGroup Group => group;

    /// <summary>When it began, in milliseconds.</summary>
    public long Started => started;

    public bool IsFading => level != target;

    /// <summary>Whether it has been faded out, or has sounded to its end.</summary>
    public bool IsOver => (level == 0 && target == 0) ||
                          (group != SoundGroup.Music && (stream is null || SDL_GetAudioStreamAvailable(stream) == 0));

    /// <summary>Lets it grow to full strength or fade away within so many seconds.</summary>
    public void Fade(bool isIn, float seconds)
    {
        target = isIn ? 1 : 0;
        pace = 1 / seconds;
    }

    /// <summary>Begins to be heard through a device, or goes on.</summary>
    public void Connect(SDL_AudioDeviceID device, float volume)
    {
        if (stream is not null)
        {
            return;
        }

        if (group == SoundGroup.Music)
        {
            music ??= new VorbisReader(clip.Path);
        }

        var form = music is null
            ? new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate }
            : new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = music.Channels, freq = music.SampleRate };
        stream = SDL_CreateAudioStream(&form, null);

        // Bound before anything is put in: a stream without a device has no form to turn its data into.
        SDL_SetAudioStreamGain(stream, level * volume);
        if (stream is null || !SDL_BindAudioStream(device, stream))
        {
            Log.Once($"A sound cannot be played: {SDL_GetError()}");
            Disconnect();
        }
        else if (music is null)
        {
            fixed (short* samples = clip.Samples)
            {
                SDL_PutAudioStreamData(stream, (nint)samples, clip.Samples!.Length * sizeof(short));
            }

            SDL_FlushAudioStream(stream);
        }
    }

    /// <summary>Falls silent. Music remembers where it was.</summary>
    public void Disconnect()
    {
        SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Goes on for a while: fades, and decodes what music needs until the next time.</summary>
    public void Tend(float seconds, float volume)
    {
        level = level < target
            ? Math.Min(level + (seconds * pace), target)
            : Math.Max(level - (seconds * pace), target);
        if (stream is null)
        {
            return;
        }

        SDL_SetAudioStreamGain(stream, level * volume);
        if (music is null)
        {
            return;
        }

        var second = music.SampleRate * music.Channels * sizeof(float);
        if (part.Length == 0)
        {
            part = new float[music.SampleRate * music.Channels / 10];
        }

        while (SDL_GetAudioStreamQueued(stream) < second)
        {
            var read = music.ReadSamples(part);
            if (read == 0)
            {
                // From the very first sample again, so that no gap is heard.
                music.Dispose();
                music = new VorbisReader(clip.Path);
                read = music.ReadSamples(part);
            }

            fixed (float* samples = part)
            {
                if (read == 0 || !SDL_PutAudioStreamData(stream, (nint)samples, read * sizeof(float)))
                {
                    return;
                }
            }
        }
    }

    /// <summary>Ends it at once.</summary>
    public void Silence() => level = target = 0;

    public void End()
    {
        Disconnect();
        music?.Dispose();
    }
}
