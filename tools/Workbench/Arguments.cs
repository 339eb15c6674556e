using System.Globalization;
using SkiaSharp;

namespace Workbench;

/// <summary>The arguments of a command: values in their order, and options such as --size 540x960 or --json.</summary>
public sealed class Arguments
{
    private readonly List<string> values = [];
    private readonly Dictionary<string, string> options = [];

    public Arguments(IReadOnlyList<string> words)
    {
        for (var i = 0; i < words.Count; i++)
        {
            if (!words[i].StartsWith("--", StringComparison.Ordinal))
            {
                values.Add(words[i]);
            }
            else
            {
                // An option without a value, such as --json, is only there or not.
                var hasValue = i + 1 < words.Count && !words[i + 1].StartsWith("--", StringComparison.Ordinal);
                options[words[i][2..]] = hasValue ? words[++i] : "";
            }
        }
    }

    /// <summary>The number of values.</summary>
    public int Count => values.Count;

    /// <summary>The value at an index. Throws if there are fewer.</summary>
    public string this[int index] =>
        index < values.Count ? values[index] : throw new UsageException("An argument is missing.");

    public string? Option(string name) => options.GetValueOrDefault(name);

    public int Number(string name, int otherwise) => Option(name) is not { } text ? otherwise
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new UsageException($"--{name} needs a number.");

    /// <summary>Returns the value of an option such as --size 1080x1920, or null if it is not there.</summary>
    public SKSizeI? Size(string name)
    {
        if (Option(name) is not { } text)
        {
            return null;
        }

        return text.Split('x') is [var width, var height] && int.TryParse(width, out var w) && w > 0 &&
               int.TryParse(height, out var h) && h > 0
            ? new SKSizeI(w, h)
            : throw new UsageException($"--{name} needs a size such as 1080x1920.");
    }
}
