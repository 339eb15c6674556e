using System.Globalization;
using Engine;

namespace Brambleguard;

/// <summary>The options from the command line.</summary>
internal sealed record ProgramOptions
{
    /// <summary>The list of options, for the player.</summary>
    public const string Usage = """
        Brambleguard [--data FOLDER] [--seconds N] [--frames N] [--shot FILE.png]

          --data FOLDER    save the game's data in this folder
          --seconds N      close after N seconds
          --frames N       close after N frames
          --shot FILE.png  write the last frame to a file
          --help           print this list
        """;

    /// <summary>
    /// The folder for the game's data, by default in the system's folder for such data. It may not exist.
    /// </summary>
    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Brambleguard");

    public double MaxSeconds { get; init; } = double.PositiveInfinity;

    public long MaxFrames { get; init; } = long.MaxValue;

    public string? ScreenshotPath { get; init; }

    /// <summary>
    /// Whether the program closes by itself. It then shows no messages that a player would have to close.
    /// </summary>
    public bool ClosesByItself => double.IsFinite(MaxSeconds) || MaxFrames < long.MaxValue;

    /// <summary>
    /// Parses the arguments of the program. If one of them is unknown or invalid, prints it and returns null.
    /// </summary>
    public static ProgramOptions? Parse(string[] arguments)
    {
        var options = new ProgramOptions();
        for (var i = 0; i < arguments.Length; i += 2)
        {
            var value = i + 1 < arguments.Length ? arguments[i + 1] : "";
            var changedOptions = arguments[i] switch
            {
                "--data" when value != "" => options with { DataFolder = FindFolder(value) },
                "--seconds" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds > 0 =>
                    options with { MaxSeconds = seconds },
                "--frames" when long.TryParse(value, CultureInfo.InvariantCulture, out var frames) && frames > 0 =>
                    options with { MaxFrames = frames },
                "--shot" when value != "" => options with { ScreenshotPath = Path.GetFullPath(value) },
                _ => null,
            };
            if (changedOptions is null)
            {
                Log.Print($"Unknown or invalid: {arguments[i]} {value}\n\n{Usage}");
                return null;
            }

            options = changedOptions;
        }

        return options;
    }

    // Resolves symbolic links. The cloud folder lies beside the data folder, and has to be the same for every path that
    // leads to it.
    private static string FindFolder(string name)
    {
        var path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(name));
        return Directory.Exists(path) ? Directory.ResolveLinkTarget(path, returnFinalTarget: true)?.FullName ?? path : path;
    }
}
