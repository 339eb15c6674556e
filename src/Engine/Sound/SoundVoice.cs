using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A clip that is being played.</summary>
/// <remarks>
/// SDL's audio thread asks for samples through a callback. Volumes change there sample by sample, because a step would
/// click. Music is decoded a second ahead, other clips as a whole.
/// </remarks>
internal sealed unsafe class SoundVoice(int id, SoundClip clip, SoundGroup group, long started)
{
    /// <summary>The time in seconds that a change of volume takes, so that it does not click.</summary>
    public const float VolumeRampSeconds = 0.05f;

    private const float BufferedSeconds = 1;
    private const int MaxDecodedSamples = 4096;
    private const int SpareFrames = 16;

    private readonly float[] part = new float[MaxDecodedSamples];
    private SoundDevice? lender;
    private SDL_AudioStream* stream;
    private GCHandle self;
    private VorbisReader? music;
    private int channels;
    private int rate;

    // A ring buffer of decoded music. The sound thread writes it, and SDL's audio thread reads it.
    private float[] ring = [];
    private long written;
    private long read;

    private volatile float loudness;
    private volatile float targetLoudness;
    private volatile float pace;
    private volatile bool hasBegun;
    private volatile bool hasEnded;
    private bool isLeaving;

    public int Id { get; set; } = id;

    public SoundClip Clip => clip;

    public SoundGroup Group => group;

    /// <summary>The tick count in milliseconds at which the clip began.</summary>
    public long Started => started;

    /// <summary>The speed relative to the recording, which also raises the pitch.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>The volume relative to that of the group.</summary>
    public float Share { get; init; } = 1;

    /// <summary>Where music begins, and after <see cref="End"/> where it was, in samples per channel.</summary>
    public long Place { get; set; }

    public bool IsFading => stream is not null && loudness != targetLoudness;

    /// <summary>Whether the clip cannot be heard now.</summary>
    public bool IsSilent => stream is null || (loudness == 0 && targetLoudness == 0);

    /// <summary>Whether the clip was faded out, or has played to its end.</summary>
    public bool IsOver => (isLeaving && IsSilent) || (group != SoundGroup.Music &&
        (stream is null || (hasEnded && SDL_GetAudioStreamAvailable(stream) == 0)));

    /// <summary>Fades in to the volume of the group, or fades out, within the given seconds.</summary>
    public void Fade(bool isIn, float volume, float seconds)
    {
        isLeaving = !isIn;
        FadeTo(isIn ? volume : 0, seconds);
        if (isLeaving && !hasBegun)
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
            music ??= Open();
            (channels, rate) = (music.Channels, music.SampleRate);
            if (ring.Length == 0)
            {
                ring = new float[(int)(rate * channels * BufferedSeconds * 1.5f)];
            }
        }
        else
        {
            (channels, rate) = (clip.Channels, clip.Rate);
            loudness = targetLoudness = volume * Share;
        }

        stream = device.RentStream(new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = rate });
        if (stream is not null)
        {
            lender = device;
            self = GCHandle.Alloc(this);
            SDL_SetAudioStreamFrequencyRatio(stream, Pitch);
            SDL_SetAudioStreamGetCallback(stream, &FillStream, GCHandle.ToIntPtr(self));
        }
    }

    /// <summary>Stops playing. Music keeps its position.</summary>
    public void Disconnect()
    {
        if (stream is not null)
        {
            lender!.ReturnStream(stream);
            stream = null;
            self.Free();
        }
    }

    /// <summary>Follows the volume of the group, and decodes the music that is needed until the next call.</summary>
    public void Update(float volume)
    {
        if (!isLeaving && targetLoudness != volume * Share)
        {
            FadeTo(volume * Share, VolumeRampSeconds);
        }

        if (stream is null || music is null)
        {
            return;
        }

        while (written - Volatile.Read(ref read) < rate * channels * BufferedSeconds)
        {
            var from = (int)(written % ring.Length);
            var count = music.ReadSamples(ring, from, Math.Min(ring.Length - from, MaxDecodedSamples / channels * channels));
            if (count == 0)
            {
                // The end of the music: starts again from the very first sample, so that no gap is heard.
                music.Dispose();
                music = new VorbisReader(clip.Path);
                count = music.ReadSamples(ring, from, Math.Min(ring.Length - from, MaxDecodedSamples / channels * channels));
                if (count == 0)
                {
                    return;
                }
            }

            Volatile.Write(ref written, written + count);
        }
    }

    /// <summary>Ends the clip at once, without a fade.</summary>
    public void Silence()
    {
        isLeaving = true;
        loudness = targetLoudness = 0;
    }

    public void End()
    {
        Disconnect();
        if (music is not null)
        {
            Place += read / channels;
            Place %= Math.Max(music.TotalSamples, 1);
            music.Dispose();
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void FillStream(nint voice, SDL_AudioStream* stream, int needed, int total)
    {
        if (needed > 0 && GCHandle.FromIntPtr(voice).Target is SoundVoice heard)
        {
            Guard.Run((Voice: heard, Stream: (nint)stream, Needed: needed / sizeof(float)),
                static asked => asked.Voice.FillStream((SDL_AudioStream*)asked.Stream, asked.Needed));
        }
    }

    private VorbisReader Open()
    {
        var reader = new VorbisReader(clip.Path);
        if (Place > 0 && Place < reader.TotalSamples)
        {
            reader.SeekTo(Place);
        }

        return reader;
    }

    private void FadeTo(float to, float seconds)
    {
        pace = MathF.Abs(to - loudness) / MathF.Max(seconds, 0.001f);
        targetLoudness = to;
    }

    // Called on SDL's audio thread, which must not be delayed: no allocations and no locks here.
    private void FillStream(SDL_AudioStream* to, int needed)
    {
        hasBegun = true;

        // SDL needs some samples more to change pitch or rate. Otherwise the first buffer ends in a gap.
        needed += SpareFrames * channels;
        while (needed > 0 && !hasEnded)
        {
            var count = Take(part.AsSpan(0, Math.Min(needed, part.Length) / channels * channels));
            if (count == 0)
            {
                return;
            }

            ApplyVolume(part.AsSpan(0, count));
            fixed (float* samples = part)
            {
                SDL_PutAudioStreamData(to, (nint)samples, count * sizeof(float));
            }

            needed -= count;
        }
    }

    private int Take(Span<float> into)
    {
        if (group == SoundGroup.Music)
        {
            var from = (int)(read % ring.Length);
            var ready = (int)Math.Min(Math.Min(Volatile.Read(ref written) - read, ring.Length - from), into.Length);
            ring.AsSpan(from, ready).CopyTo(into);
            Volatile.Write(ref read, read + ready);
            return ready;
        }

        var left = clip.Samples.AsSpan((int)read);
        var count = Math.Min(left.Length, into.Length);
        for (var i = 0; i < count; i++)
        {
            into[i] = left[i] / (float)short.MaxValue;
        }

        read += count;
        if (count == 0)
        {
            hasEnded = true;
            SDL_FlushAudioStream(stream);
        }

        return count;
    }

    private void ApplyVolume(Span<float> samples)
    {
        var (now, to, step) = (loudness, targetLoudness, pace / rate);
        for (var i = 0; i < samples.Length; i += channels)
        {
            now = now < to ? MathF.Min(now + step, to) : MathF.Max(now - step, to);
            for (var channel = 0; channel < channels; channel++)
            {
                samples[i + channel] *= now;
            }
        }

        loudness = now;
    }
}
