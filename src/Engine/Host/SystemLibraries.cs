using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds out which system libraries a minimal Linux lacks, and writes a sentence for the player with the packages to
/// install. The packages have their names in Debian.
/// </summary>
public static class SystemLibraries
{
    // .NET computes hashes with OpenSSL. Without it, the first hash would end the program in the middle of a frame.
    private static readonly Library[] GameLibraries =
    [
        new("libfontconfig.so.1", "libfontconfig1"), new("libfreetype.so.6", "libfreetype6"),
        new("libssl.so.3", "libssl3") { OtherVersions = ["libssl.so.4", "libssl.so.1.1"] },
    ];

    private static readonly Library[] X11Libraries = [new("libX11.so.6", "libx11-6"), new("libXext.so.6", "libxext6")];

    private static readonly Library[] WaylandLibraries =
    [
        new("libwayland-client.so.0", "libwayland-client0"), new("libwayland-cursor.so.0", "libwayland-cursor0"),
        new("libwayland-egl.so.1", "libwayland-egl1"), new("libxkbcommon.so.0", "libxkbcommon0"),
    ];

    // Without this library, the processor draws the window.
    private static readonly Library OpenGLLibrary = new("libGL.so.1", "libgl1");

    private static Library[] WindowLibraries =>
        HasEnvironmentVariable("DISPLAY") ? X11Libraries : HasEnvironmentVariable("WAYLAND_DISPLAY") ? WaylandLibraries : [];

    /// <summary>Lets the program run without ICU, the library for cultures, but in the player's language.</summary>
    /// <remarks>Has to be called before any culture is used.</remarks>
    public static void AllowMissingIcu()
    {
        // .NET looks for these versions of ICU, and ends the program if there is none.
        if (OperatingSystem.IsLinux() &&
            !Enumerable.Range(50, 51).Reverse().Any(static version => NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)))
        {
            AppContext.SetSwitch("System.Globalization.Invariant", true);
        }

        if (OperatingSystem.IsLinux() && CultureInfo.CurrentUICulture.Name.Length == 0 &&
            SystemCulture.ReadLanguage(Environment.GetEnvironmentVariable) is { } language)
        {
            CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = language;
        }
    }

    /// <summary>
    /// Returns a sentence about missing libraries without which the game cannot run, even without a window, or null if
    /// none is missing.
    /// </summary>
    public static string? ExplainMissing() => Explain(GameLibraries);

    /// <summary>
    /// Returns null if <see cref="ExplainMissing"/> finds nothing. Otherwise the sentence also names the missing
    /// libraries that the window will need, so that the player can install all of them at once.
    /// </summary>
    internal static string? ExplainMissingForWindow() => ExplainMissing() is null ? null : ExplainAllMissing();

    /// <summary>Returns a sentence if missing libraries are the reason why no screen was found, else null.</summary>
    internal static string? ExplainNoScreen() => Explain(WindowLibraries) is null ? null : ExplainAllMissing();

    /// <summary>Returns a sentence if the library for drawing with the graphics card is missing, else null.</summary>
    internal static string? ExplainNoGpu() => Explain(OpenGLLibrary);

    /// <summary>Returns a sentence if a missing library is the reason why there is no sound, else null.</summary>
    internal static string? ExplainNoSound()
    {
        // Desktops have a sound server with a socket in this folder. Without one, ALSA plays directly on the sound
        // card.
        var runtimeFolder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
        return File.Exists(Path.Combine(runtimeFolder, "pulse", "native"))
            ? Explain(new Library("libpulse.so.0", "libpulse0"))
            : Explain(new Library("libasound.so.2", "libasound2"));
    }

    /// <summary>Returns a sentence if a missing library caused the exception, else null.</summary>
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

    private static bool HasEnvironmentVariable(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };

    private static string? ExplainAllMissing() => Explain([.. GameLibraries, .. WindowLibraries, OpenGLLibrary]);

    private static string? Explain(params Library[] required)
    {
        Library[] missing = OperatingSystem.IsLinux()
            ? [.. required.Where(static library => !library.IsInstalled)]
            : [];
        return missing.Length == 0
            ? null
            : $"This system lacks {string.Join(", ", missing.Select(static library => library.File))}. " +
              $"Install {string.Join(' ', missing.Select(static library => library.Package))}";
    }

    private sealed record Library(string File, string Package)
    {
        /// <summary>Other versions that work as well.</summary>
        public string[] OtherVersions { get; init; } = [];

        public bool IsInstalled => OtherVersions.Prepend(File).Any(static file => NativeLibrary.TryLoad(file, out _));
    }
}
