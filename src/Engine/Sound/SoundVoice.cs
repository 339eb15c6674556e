using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A clip that is being played.</summary>
/// <remarks>
/// SDL's audio thread asks for samples through a callback. Volumes change there from sample to sample, because a sudden
/// change would click. Music is decoded one second ahead, other clips as a whole.
/// </remarks>
internal sealed unsafe class SoundVoice(int id, SoundClip clip, SoundGroup group, long startTime)
{
    /// <summary>The time in seconds that a change of volume takes, so that it does not click.</summary>
    public const float VolumeRampSeconds = 0.05f;

    private const float BufferedSeconds = 1;
    private const int MaxDecodedSamples = 4096;

    // Samples per channel that SDL needs in addition when it changes the pitch or the rate.
    private const int ExtraSamplesPerChannel = 16;

    private readonly float[] buffer = new float[MaxDecodedSamples];
    private SoundDevice? streamOwner;
    private SDL_AudioStream* stream;
    private GCHandle voiceHandle;
    private VorbisReader? musicReader;
    private int channels;
    private int rate;

    // A ring buffer of decoded music. The sound thread writes it, and SDL's audio thread reads it.
    private float[] ringBuffer = [];
    private long writtenSamples;
    private long readSamples;

    private volatile float loudness;
    private volatile float targetLoudness;

    // The change of the loudness per second during a fade.
    private volatile float fadeSpeed;
    private volatile bool hasBegun;
    private volatile bool hasEnded;
    private bool isFadingOut;

    public int Id { get; set; } = id;

    public SoundClip Clip => clip;

    public SoundGroup Group => group;

    /// <summary>The tick count in milliseconds at which the clip began.</summary>
    public long StartTime => startTime;

    /// <summary>The speed relative to the recording, which also raises the pitch.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>The volume relative to that of the group.</summary>
    public float RelativeVolume { get; init; } = 1;

    /// <summary>
    /// Where music starts, in samples per channel. After <see cref="End"/>, where it was stopped.
    /// </summary>
    public long Position { get; set; }

    public bool IsFading => stream is not null && loudness != targetLoudness;

    /// <summary>Whether the clip cannot be heard now.</summary>
    public bool IsSilent => stream is null || (loudness == 0 && targetLoudness == 0);

    /// <summary>Whether the clip was faded out, or has played to its end.</summary>
    public bool IsOver => (isFadingOut && IsSilent) || (group != SoundGroup.Music &&
        (stream is null || (hasEnded && SDL_GetAudioStreamAvailable(stream) == 0)));

    /// <summary>Fades in to the volume of the group, or fades out, in the given seconds.</summary>
    public void Fade(bool isIn, float volume, float seconds)
    {
        isFadingOut = !isIn;
        FadeTo(isIn ? volume : 0, seconds);
        if (isFadingOut && !hasBegun)
        {
            loudness = 0;
        }
    }

    /// <summary>Starts playing on a device, or continues.</summary>
    public void Connect(SoundDevice device, float volume)
    {
        if (stream is not null)
        {
            return;
        }

        if (group == SoundGroup.Music)
        {
            musicReader ??= OpenMusic();
            (channels, rate) = (musicReader.Channels, musicReader.SampleRate);
            if (ringBuffer.Length == 0)
            {
                ringBuffer = new float[(int)(rate * channels * BufferedSeconds * 1.5f)];
            }
        }
        else
        {
            (channels, rate) = (clip.Channels, clip.Rate);
            loudness = targetLoudness = volume * RelativeVolume;
        }

        stream = device.RentStream(new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = rate });
        if (stream is not null)
        {
            streamOwner = device;
            voiceHandle = GCHandle.Alloc(this);
            SDL_SetAudioStreamFrequencyRatio(stream, Pitch);
            SDL_SetAudioStreamGetCallback(stream, &FillStream, GCHandle.ToIntPtr(voiceHandle));
        }
    }

    /// <summary>Stops playing. Music keeps its position.</summary>
    public void Disconnect()
    {
        if (stream is not null)
        {
            streamOwner!.ReturnStream(stream);
            stream = null;
            voiceHandle.Free();
        }
    }

    /// <summary>
    /// Adjusts the loudness to the volume of the group, and decodes enough music until the next call.
    /// </summary>
    public void Update(float volume)
    {
        if (!isFadingOut && targetLoudness != volume * RelativeVolume)
        {
            FadeTo(volume * RelativeVolume, VolumeRampSeconds);
        }

        if (stream is null || musicReader is null)
        {
            return;
        }

        while (writtenSamples - Volatile.Read(ref readSamples) < rate * channels * BufferedSeconds)
        {
            var ringStart = (int)(writtenSamples % ringBuffer.Length);
            var maxCount = Math.Min(ringBuffer.Length - ringStart, MaxDecodedSamples / channels * channels);
            var count = musicReader.ReadSamples(ringBuffer, ringStart, maxCount);
            if (count == 0)
            {
                // At its end, the music starts again from the first sample, without a gap.
                musicReader.Dispose();
                musicReader = new VorbisReader(clip.Path);
                count = musicReader.ReadSamples(ringBuffer, ringStart, maxCount);
                if (count == 0)
                {
                    return;
                }
            }

            Volatile.Write(ref writtenSamples, writtenSamples + count);
        }
    }

    /// <summary>Ends the clip at once, without a fade.</summary>
    public void Silence()
    {
        isFadingOut = true;
        loudness = targetLoudness = 0;
    }

    public void End()
    {
        Disconnect();
        if (musicReader is not null)
        {
            Position += readSamples / channels;
            Position %= Math.Max(musicReader.TotalSamples, 1);
            musicReader.Dispose();
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void FillStream(nint voice, SDL_AudioStream* stream, int neededBytes, int totalBytes)
    {
        if (neededBytes > 0 && GCHandle.FromIntPtr(voice).Target is SoundVoice target)
        {
            Guard.Run((Voice: target, Stream: (nint)stream, Needed: neededBytes / sizeof(float)),
                static request => request.Voice.FillStream((SDL_AudioStream*)request.Stream, request.Needed));
        }
    }

    private VorbisReader OpenMusic()
    {
        var reader = new VorbisReader(clip.Path);
        if (Position > 0 && Position < reader.TotalSamples)
        {
            reader.SeekTo(Position);
        }

        return reader;
    }

    private void FadeTo(float target, float seconds)
    {
        fadeSpeed = MathF.Abs(target - loudness) / MathF.Max(seconds, 0.001f);
        targetLoudness = target;
    }

    // Called on SDL's audio thread, which must not be delayed: no allocations and no locks here.
    private void FillStream(SDL_AudioStream* target, int neededSamples)
    {
        hasBegun = true;

        // Without these additional samples, the first buffer would end in a gap.
        neededSamples += ExtraSamplesPerChannel * channels;
        while (neededSamples > 0 && !hasEnded)
        {
            var count = ReadSamples(buffer.AsSpan(0, Math.Min(neededSamples, buffer.Length) / channels * channels));
            if (count == 0)
            {
                return;
            }

            ApplyVolume(buffer.AsSpan(0, count));
            fixed (float* samples = buffer)
            {
                SDL_PutAudioStreamData(target, (nint)samples, count * sizeof(float));
            }

            neededSamples -= count;
        }
    }

    // Copies the next samples into a span, and returns how many.
    private int ReadSamples(Span<float> target)
    {
        if (group == SoundGroup.Music)
        {
            var ringStart = (int)(readSamples % ringBuffer.Length);
            var availableCount = (int)Math.Min(
                Math.Min(Volatile.Read(ref writtenSamples) - readSamples, ringBuffer.Length - ringStart), target.Length);
            ringBuffer.AsSpan(ringStart, availableCount).CopyTo(target);
            Volatile.Write(ref readSamples, readSamples + availableCount);
            return availableCount;
        }

        var remaining = clip.Samples.AsSpan((int)readSamples);
        var count = Math.Min(remaining.Length, target.Length);
        for (var i = 0; i < count; i++)
        {
            target[i] = remaining[i] / (float)short.MaxValue;
        }

        readSamples += count;
        if (count == 0)
        {
            hasEnded = true;
            SDL_FlushAudioStream(stream);
        }

        return count;
    }

    private void ApplyVolume(Span<float> samples)
    {
        var (volume, target, step) = (loudness, targetLoudness, fadeSpeed / rate);
        for (var i = 0; i < samples.Length; i += channels)
        {
            volume = volume < target ? MathF.Min(volume + step, target) : MathF.Max(volume - step, target);
            for (var channel = 0; channel < channels; channel++)
            {
                samples[i + channel] *= volume;
            }
        }

        loudness = volume;
    }
}
