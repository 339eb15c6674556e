using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Says in one sentence what the player has to install when a library of the system is missing.</summary>
public static partial class SystemLibraries
{
    /// <summary>Libraries that a lean system may lack, and the packages of Debian and its kin that hold them.</summary>
    private static readonly Dictionary<string, string> Packages = new()
    {
        ["libfontconfig.so.1"] = "libfontconfig1",
        ["libfreetype.so.6"] = "libfreetype6",
        ["libX11.so.6"] = "libx11-6",
        ["libXext.so.6"] = "libxext6",
    };

    /// <summary>The sentence for a failure that a missing library caused, or none for any other.</summary>
    public static string? Explain(Exception? error)
    {
        for (; error is not null; error = error.InnerException)
        {
            if (error is DllNotFoundException && MissingLibrary().Match(error.Message) is { Success: true } match)
            {
                return Sentence(match.Groups[1].Value);
            }
        }

        return null;
    }

    /// <summary>The sentence for a system that opens no window.</summary>
    internal static string ExplainNoScreen(string title, string? reason)
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 })
        {
            foreach (var library in (ReadOnlySpan<string>)["libX11.so.6", "libXext.so.6"])
            {
                if (!NativeLibrary.TryLoad(library, out _))
                {
                    return Sentence(library);
                }
            }
        }

        return $"{title} needs a screen, and there is none here ({reason}).";
    }

    private static string Sentence(string library) => Packages.TryGetValue(library, out var package)
        ? $"The system library {library} is missing: install the package {package}."
        : $"The system library {library} is missing: install the package that holds it.";

    [GeneratedRegex(@"(lib[\w+.-]+?\.so[\d.]*): cannot open shared object")]
    private static partial Regex MissingLibrary();
}
