using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>One clip that sounds right now.</summary>
/// <remarks>
/// The device's own thread asks for each moment when it needs it, so that whatever grows louder or softer does so sample by
/// sample: a step would click. Music is decoded a second ahead, everything else as a whole.
/// </remarks>
internal sealed unsafe class SoundVoice(int id, SoundClip clip, SoundGroup group, long started)
{
    /// <summary>The seconds in which a volume changes without a click.</summary>
    public const float Soft = 0.05f;

    private const float Ahead = 1;
    private const int MostAtOnce = 4096;
    private const int Spare = 16;

    private readonly float[] part = new float[MostAtOnce];
    private SoundDevice? lender;
    private SDL_AudioStream* stream;
    private GCHandle self;
    private VorbisReader? music;
    private int channels;
    private int rate;

    // Decoded music, round and round: one thread writes it, the other one reads it.
    private float[] ring = [];
    private long written;
    private long read;

    private volatile float loudness;
    private volatile float goal;
    private volatile float pace;
    private volatile bool hasBegun;
    private volatile bool hasEnded;
    private bool isLeaving;

    public int Id { get; set; } = id;

    public SoundClip Clip => clip;

    public SoundGroup Group => group;

    /// <summary>When it began, in milliseconds.</summary>
    public long Started => started;

    /// <summary>How much faster than recorded it plays, and so how much higher.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>How loud it is, as a share of its group.</summary>
    public float Share { get; init; } = 1;

    /// <summary>Where music begins, and where it is: in samples.</summary>
    public long Place { get; set; }

    public bool IsFading => stream is not null && loudness != goal;

    /// <summary>Whether nothing of it can be heard.</summary>
    public bool IsSilent => stream is null || (loudness == 0 && goal == 0);

    /// <summary>Whether it has been faded out, or has sounded to its end.</summary>
    public bool IsOver => (isLeaving && IsSilent) || (group != SoundGroup.Music &&
        (stream is null || (hasEnded && SDL_GetAudioStreamAvailable(stream) == 0)));

    /// <summary>Grows to the volume of its group or fades away within so many seconds.</summary>
    public void Fade(bool isIn, float volume, float seconds)
    {
        isLeaving = !isIn;
        Aim(isIn ? volume : 0, seconds);
        if (isLeaving && !hasBegun)
        {
            loudness = 0;
        }
    }

    /// <summary>Begins to be heard through a device, or goes on.</summary>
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
                ring = new float[(int)(rate * channels * Ahead * 1.5f)];
            }
        }
        else
        {
            (channels, rate) = (clip.Channels, clip.Rate);
            loudness = goal = volume * Share;
        }

        stream = device.Lend(new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = rate });
        if (stream is not null)
        {
            lender = device;
            self = GCHandle.Alloc(this);
            SDL_SetAudioStreamFrequencyRatio(stream, Pitch);
            SDL_SetAudioStreamGetCallback(stream, &Give, GCHandle.ToIntPtr(self));
        }
    }

    /// <summary>Falls silent. Music remembers where it was.</summary>
    public void Disconnect()
    {
        if (stream is not null)
        {
            lender!.TakeBack(stream);
            stream = null;
            self.Free();
        }
    }

    /// <summary>Goes on for a while: follows the volume of its group, and decodes what music needs until the next time.</summary>
    public void Tend(float volume)
    {
        if (!isLeaving && goal != volume * Share)
        {
            Aim(volume * Share, Soft);
        }

        if (stream is null || music is null)
        {
            return;
        }

        while (written - Volatile.Read(ref read) < rate * channels * Ahead)
        {
            var from = (int)(written % ring.Length);
            var count = music.ReadSamples(ring, from, Math.Min(ring.Length - from, MostAtOnce / channels * channels));
            if (count == 0)
            {
                // From the very first sample again, so that no gap is heard.
                music.Dispose();
                music = new VorbisReader(clip.Path);
                count = music.ReadSamples(ring, from, Math.Min(ring.Length - from, MostAtOnce / channels * channels));
                if (count == 0)
                {
                    return;
                }
            }

            Volatile.Write(ref written, written + count);
        }
    }

    /// <summary>Ends it at once.</summary>
    public void Silence()
    {
        isLeaving = true;
        loudness = goal = 0;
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
    private static void Give(nint voice, SDL_AudioStream* stream, int needed, int total)
    {
        if (needed > 0 && GCHandle.FromIntPtr(voice).Target is SoundVoice heard)
        {
            Guard.Run((Voice: heard, Stream: (nint)stream, Needed: needed / sizeof(float)),
                static asked => asked.Voice.Give((SDL_AudioStream*)asked.Stream, asked.Needed));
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

    private void Aim(float to, float seconds)
    {
        pace = MathF.Abs(to - loudness) / MathF.Max(seconds, 0.001f);
        goal = to;
    }

    // Here the device waits: nothing is allocated, and nobody is waited for.
    private void Give(SDL_AudioStream* to, int needed)
    {
        hasBegun = true;

        // Whoever changes pitch or rate looks some samples ahead: without them the first moment would end in a gap.
        needed += Spare * channels;
        while (needed > 0 && !hasEnded)
        {
            var count = Take(part.AsSpan(0, Math.Min(needed, part.Length) / channels * channels));
            if (count == 0)
            {
                return;
            }

            Soften(part.AsSpan(0, count));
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

    private void Soften(Span<float> samples)
    {
        var (now, to, step) = (loudness, goal, pace / rate);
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
