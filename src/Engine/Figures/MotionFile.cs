using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// A file of content/motions, with the motions of a rig, or with those that a single figure has of its own.
/// </summary>
internal sealed class MotionFile
{
    public static readonly MotionFile Empty = new();

    /// <summary>The part that each part moves with.</summary>
    public Dictionary<string, string> Parents { get; } = [];

    /// <summary>Parts that are moved by the keys of another.</summary>
    public Dictionary<string, string> Names { get; } = [];

    public Dictionary<string, MotionDefinition> Motions { get; } = [];

    /// <summary>Reads a file. A missing one has no motions; nor has a damaged one, which is logged.</summary>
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
        ReadPairs(document.RootElement, "names", file.Names);
        if (document.RootElement.TryGetProperty("motions", out var motions))
        {
            foreach (var motion in motions.EnumerateObject())
            {
                file.Motions[motion.Name] = ReadMotion(motion.Name, motion.Value);
            }
        }

        return file;
    }

    private static void ReadPairs(JsonElement root, string name, Dictionary<string, string> into)
    {
        if (root.TryGetProperty(name, out var pairs))
        {
            foreach (var pair in pairs.EnumerateObject())
            {
                into[pair.Name] = pair.Value.GetString()!;
            }
        }
    }

    private static MotionDefinition ReadMotion(string name, JsonElement from)
    {
        var length = from.GetProperty("length").GetSingle();
        if (!(length > 0))
        {
            throw new FormatException($"{name} has no length.");
        }

        var definition = new MotionDefinition(name, length)
        {
            Loops = from.TryGetProperty("loop", out var loop) && loop.GetBoolean(),
            Mix = from.TryGetProperty("mix", out var mix) ? mix.GetSingle() : Motion.UsualMix,
            Stride = from.TryGetProperty("stride", out var stride)
                ? (stride[0].GetSingle(), stride[1].GetSingle())
                : default,
        };
        if (from.TryGetProperty("events", out var events))
        {
            definition.Events.AddRange(events.EnumerateArray().Select(
                static one => new MotionEvent(one.GetProperty("time").GetSingle(), one.GetProperty("name").GetString()!)));
            definition.Events.Sort(static (one, other) => one.Time.CompareTo(other.Time));
        }

        foreach (var part in from.GetProperty("parts").EnumerateObject())
        {
            foreach (var line in part.Value.EnumerateObject())
            {
                var channel = Enum.Parse<Channel>(line.Name, ignoreCase: true);
                definition.Curves.Add((part.Name, channel, ReadKeys(line.Value, definition.Loops ? length : 0)));
            }
        }

        return definition;
    }

    private static Keyframes ReadKeys(JsonElement from, float round)
    {
        var count = from.GetArrayLength();
        var times = new float[count];
        var values = new float[count];
        var eases = new Ease[count];
        for (var i = 0; i < count; i++)
        {
            var key = from[i];
            times[i] = key[0].GetSingle();
            values[i] = key[1].GetSingle();
            eases[i] = key.GetArrayLength() > 2 ? Easing.Parse(key[2].GetString()) : Ease.Smooth;
            if (i > 0 && times[i] < times[i - 1])
            {
                throw new FormatException(
                    $"The keys run backward at {times[i].ToString(CultureInfo.InvariantCulture)}.");
            }
        }

        return count > 0 ? new Keyframes(times, values, eases, round) : throw new FormatException("A line has no keys.");
    }

    /// <summary>A motion as the file has it, for any figure that has the parts.</summary>
    internal sealed record MotionDefinition(string Name, float Length)
    {
        public bool Loops { get; init; }

        public float Mix { get; init; }

        /// <summary>
        /// The canvas units of ground that one cycle covers: a fixed part, and one for each unit of the leg's length.
        /// </summary>
        public (float Ground, float PerLeg) Stride { get; init; }

        public List<MotionEvent> Events { get; } = [];

        public List<(string Part, Channel Channel, Keyframes Keys)> Curves { get; } = [];
    }
}
