using NVorbis;

namespace Engine;

/// <summary>
/// A sound file of the game. It is decoded as a whole when it is first played, except as music, which is decoded while
/// it plays.
/// </summary>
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

    /// <summary>The path of the file in content/sounds, without its extension.</summary>
    public string Key { get; }

    internal string Path { get; }

    internal int Channels { get; private set; }

    internal int Rate { get; private set; }

    /// <summary>All samples, those of the channels interleaved; null until the clip is decoded.</summary>
    internal short[]? Samples { get; private set; }

    /// <summary>Decodes the whole clip. A file that cannot be read becomes an empty clip.</summary>
    internal void Decode()
    {
        try
        {
            using var reader = new VorbisReader(Path);
            Channels = reader.Channels;
            Rate = reader.SampleRate;
            var samples = new short[reader.TotalSamples * reader.Channels];
            var buffer = new float[4096];
            int read;
            for (var offset = 0; (read = reader.ReadSamples(buffer)) > 0; offset += read)
            {
                for (var i = 0; i < read && offset + i < samples.Length; i++)
                {
                    samples[offset + i] = (short)(Math.Clamp(buffer[i], -1, 1) * short.MaxValue);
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
