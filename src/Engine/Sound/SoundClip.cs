using NVorbis;

namespace Engine;

/// <summary>A sound file of the game. It is decoded when it is first played, and kept unless it is music.</summary>
public sealed class SoundClip
{
    internal SoundClip(string key, string path)
    {
        Key = key;
        Path = path;
    }

    /// <summary>Creates a clip from samples with one channel, without a file.</summary>
    internal SoundClip(string key, int rate, short[] samples)
        : this(key, "") => (Rate, Channels, Samples) = (rate, 1, samples);

    /// <summary>The file's name without its ending.</summary>
    public string Key { get; }

    internal string Path { get; }

    internal int Channels { get; private set; }

    internal int Rate { get; private set; }

    /// <summary>All samples, once decoded.</summary>
    internal short[]? Samples { get; private set; }

    /// <summary>Decodes the whole clip; one that cannot be read becomes silence.</summary>
    internal void Decode()
    {
        try
        {
            using var reader = new VorbisReader(Path);
            Channels = reader.Channels;
            Rate = reader.SampleRate;
            var samples = new short[reader.TotalSamples * reader.Channels];
            var part = new float[4096];
            int read;
            for (var at = 0; (read = reader.ReadSamples(part)) > 0; at += read)
            {
                for (var i = 0; i < read && at + i < samples.Length; i++)
                {
                    samples[at + i] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);
                }
            }

            Samples = samples;
        }
        catch (Exception error)
        {
            Log.WarningOnce($"The sound {Key} cannot be read: {error.Message}");
            Samples = [];
        }
    }
}
