using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>A file of content/motions, with the motions of a rig or those of a single figure.</summary>
/// <remarks>content/motions/README.md describes the format, and how motions are played.</remarks>
internal sealed class MotionFile
{
    public static readonly MotionFile Empty = new();

    /// <summary>The name of the parent of each part, by the name of the part.</summary>
    public Dictionary<string, string> Parents { get; } = [];

    /// <summary>The parts that use the keys of another part, with the name of that part.</summary>
    public Dictionary<string, string> NamesInMotions { get; } = [];

    public Dictionary<string, MotionDefinition> Motions { get; } = [];

    /// <summary>Reads a file. Returns <see cref="Empty"/> if it is missing, or damaged, which is logged.</summary>
    public static MotionFile Read(string file)
    {
        if (!File.Exists(file))
        {
            return Empty;
        }

        try
        {
            return Parse(File.ReadAllText(file));
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException
                                          or KeyNotFoundException or IOException)
        {
            Log.Error($"The motions of {Path.GetFileName(file)} cannot be read", error);
            return Empty;
        }
    }

    public static MotionFile Parse(string json)
    {
        using var document = JsonDocument.Parse(json);
        var file = new MotionFile();
        ReadPairs(document.RootElement, "parents", file.Parents);
        ReadPairs(document.RootElement, "names", file.NamesInMotions);
        if (document.RootElement.TryGetProperty("motions", out var motions))
        {
            foreach (var motion in motions.EnumerateObject())
            {
                file.Motions[motion.Name] = ReadMotion(motion.Name, motion.Value);
            }
        }

        return file;
    }

    private static void ReadPairs(JsonElement root, string name, Dictionary<string, string> target)
    {
        if (root.TryGetProperty(name, out var pairs))
        {
            foreach (var pair in pairs.EnumerateObject())
            {
                target[pair.Name] = pair.Value.GetString()!;
            }
        }
    }

    private static MotionDefinition ReadMotion(string name, JsonElement element)
    {
        var length = element.GetProperty("length").GetSingle();
        if (!(length > 0))
        {
            throw new FormatException($"The motion {name} has no length.");
        }

        var definition = new MotionDefinition(name, length)
        {
            Loops = element.TryGetProperty("loop", out var loop) && loop.GetBoolean(),
            BlendSeconds = element.TryGetProperty("mix", out var mix) ? mix.GetSingle() : Motion.DefaultBlendSeconds,
            Stride = element.TryGetProperty("stride", out var stride)
                ? (stride[0].GetSingle(), stride[1].GetSingle())
                : default,
        };
        if (element.TryGetProperty("events", out var events))
        {
            definition.Events.AddRange(events.EnumerateArray().Select(
                static item => new MotionEvent(item.GetProperty("time").GetSingle(), item.GetProperty("name").GetString()!)));
            definition.Events.Sort(static (one, other) => one.Time.CompareTo(other.Time));
        }

        foreach (var part in element.GetProperty("parts").EnumerateObject())
        {
            foreach (var track in part.Value.EnumerateObject())
            {
                var channel = Enum.Parse<Channel>(track.Name, ignoreCase: true);
                definition.Curves.Add((part.Name, channel, ReadKeys(track.Value, definition.Loops ? length : 0)));
            }
        }

        return definition;
    }

    private static Keyframes ReadKeys(JsonElement element, float loopLength)
    {
        var count = element.GetArrayLength();
        var times = new float[count];
        var values = new float[count];
        var eases = new Ease[count];
        for (var i = 0; i < count; i++)
        {
            var key = element[i];
            times[i] = key[0].GetSingle();
            values[i] = key[1].GetSingle();
            eases[i] = key.GetArrayLength() > 2 ? Easing.Parse(key[2].GetString()) : Ease.Smooth;
            if (i > 0 && times[i] < times[i - 1])
            {
                throw new FormatException(
                    $"The key at {times[i].ToString(CultureInfo.InvariantCulture)} is earlier than the one before it.");
            }
        }

        return count > 0 ? new Keyframes(times, values, eases, loopLength) : throw new FormatException("A track has no keys.");
    }

    /// <summary>A motion of the file, which names parts that a figure may have.</summary>
    internal sealed record MotionDefinition(string Name, float Length)
    {
        public bool Loops { get; init; }

        public float BlendSeconds { get; init; }

        /// <summary>
        /// The canvas units of ground that one cycle covers: a fixed length, and a factor for the length of the leg.
        /// </summary>
        public (float Ground, float PerLeg) Stride { get; init; }

        public List<MotionEvent> Events { get; } = [];

        public List<(string Part, Channel Channel, Keyframes Keys)> Curves { get; } = [];
    }
}
