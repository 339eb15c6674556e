using System.Globalization;
using SkiaSharp;

namespace Workbench;

/// <summary>The arguments of a command: values in their order, and options such as --size 540x960 or --json.</summary>
public sealed class Arguments
{
    private readonly List<string> values = [];
    private readonly Dictionary<string, string> options = [];
    private readonly HashSet<string> unusedOptions;

    public Arguments(IReadOnlyList<string> arguments)
    {
        for (var i = 0; i < arguments.Count; i++)
        {
            if (!arguments[i].StartsWith("--", StringComparison.Ordinal))
            {
                values.Add(arguments[i]);
            }
            else
            {
                // An option without a value, such as --json, has an empty text.
                var hasValue = i + 1 < arguments.Count && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal);
                options[arguments[i][2..]] = hasValue ? arguments[++i] : "";
            }
        }

        unusedOptions = [.. options.Keys];
    }

    /// <summary>The number of values.</summary>
    public int Count => values.Count;

    /// <summary>The options that the command has not asked for, because it does not know them or they had no effect.</summary>
    public IReadOnlyCollection<string> UnusedOptions => unusedOptions;

    /// <summary>The value at an index. Throws if there are fewer.</summary>
    public string this[int index] =>
        index < values.Count ? values[index] : throw new UsageException("An argument is missing.");

    /// <summary>
    /// Returns the value of an option, an empty text if it has no value, or null if it was not given.
    /// </summary>
    public string? Option(string name)
    {
        unusedOptions.Remove(name);
        return options.GetValueOrDefault(name);
    }

    public int Number(string name, int defaultValue) => Option(name) is not { } text ? defaultValue
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new UsageException($"--{name} needs a number.");

    /// <summary>Returns the value of an option such as --size 1080x1920, or null if it was not given.</summary>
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
