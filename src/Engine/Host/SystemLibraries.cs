using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Says in one sentence what a lean Linux lacks. Packages have the names that Debian and its kin give them.</summary>
public static class SystemLibraries
{
    // The last one signs what is sent. Without it .NET would end the program in the middle of a frame.
    private static readonly Library[] ForPlaying =
    [
        new("libfontconfig.so.1", "libfontconfig1"), new("libfreetype.so.6", "libfreetype6"),
        new("libssl.so.3", "libssl3") { Others = ["libssl.so.4", "libssl.so.1.1"] },
    ];

    private static readonly Library[] ForX11 = [new("libX11.so.6", "libx11-6"), new("libXext.so.6", "libxext6")];

    private static readonly Library[] ForWayland =
    [
        new("libwayland-client.so.0", "libwayland-client0"), new("libwayland-cursor.so.0", "libwayland-cursor0"),
        new("libwayland-egl.so.1", "libwayland-egl1"), new("libxkbcommon.so.0", "libxkbcommon0"),
    ];

    // Without it the processor draws.
    private static readonly Library ForGraphicsCards = new("libGL.so.1", "libgl1");

    private static Library[] ForScreen => Has("DISPLAY") ? ForX11 : Has("WAYLAND_DISPLAY") ? ForWayland : [];

    /// <summary>Lets a program run on a Linux without ICU, which knows how cultures write, and still speak the player's language.</summary>
    /// <remarks>To be called before any culture is asked for.</remarks>
    public static void DoWithoutCultures()
    {
        // The versions for which .NET looks. Without one it would end the program on the spot.
        if (OperatingSystem.IsLinux() &&
            !Enumerable.Range(50, 51).Reverse().Any(static version => NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)))
        {
            AppContext.SetSwitch("System.Globalization.Invariant", true);
        }

        if (OperatingSystem.IsLinux() && CultureInfo.CurrentUICulture.Name.Length == 0 &&
            Writing.Language(Environment.GetEnvironmentVariable) is { } language)
        {
            CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = language;
        }
    }

    /// <summary>What is missing to play at all, with or without a window, or none.</summary>
    public static string? ExplainPlaying() => Explain(ForPlaying);

    /// <summary>What is missing where nobody can play in a window, and all else that the window will ask for.</summary>
    internal static string? ExplainWindow() => ExplainPlaying() is null ? null : ExplainAll();

    /// <summary>What is missing where no screen was found, or none if that is not the reason.</summary>
    internal static string? ExplainNoScreen() => Explain(ForScreen) is null ? null : ExplainAll();

    /// <summary>What is missing to draw with the graphics card, or none.</summary>
    internal static string? ExplainSlowness() => Explain(ForGraphicsCards);

    /// <summary>What is missing to be heard, or none if that is not why there is no sound.</summary>
    internal static string? ExplainSilence()
    {
        // Desktops have a sound service, which listens in the player's own folder; without it the card itself plays.
        var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
        return File.Exists(Path.Combine(runtime, "pulse", "native"))
            ? Explain(new Library("libpulse.so.0", "libpulse0"))
            : Explain(new Library("libasound.so.2", "libasound2"));
    }

    /// <summary>The sentence for a failure that a missing library caused, or none for any other.</summary>
    internal static string? Explain(Exception? error)
    {
        for (; error is not null; error = error.InnerException)
        {
            if (error is DllNotFoundException or BadImageFormatException)
            {
                return $"A part of the game cannot be loaded here: {error.Message.Split('\n')[0].Trim()}";
            }
        }

        return null;
    }

    private static bool Has(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };

    private static string? ExplainAll() => Explain([.. ForPlaying, .. ForScreen, ForGraphicsCards]);

    private static string? Explain(params Library[] needed)
    {
        Library[] missing = OperatingSystem.IsLinux()
            ? [.. needed.Where(static library => !library.IsThere)]
            : [];
        return missing.Length == 0
            ? null
            : $"This system lacks {string.Join(", ", missing.Select(static library => library.File))}. " +
              $"Install {string.Join(' ', missing.Select(static library => library.Package))}";
    }

    private sealed record Library(string File, string Package)
    {
        /// <summary>Other versions that do as well.</summary>
        public string[] Others { get; init; } = [];

        public bool IsThere => Others.Prepend(File).Any(static file => NativeLibrary.TryLoad(file, out _));
    }
}
