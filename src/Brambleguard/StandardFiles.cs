using System.Runtime.InteropServices;

namespace Brambleguard;

/// <summary>The input and the two outputs with which every program is started. Some forget to hand them on.</summary>
internal static partial class StandardFiles
{
    private const int GetFlags = 1;

    private static readonly string[] Empty = ["</dev/null", ">/dev/null", "2>/dev/null"];

    /// <summary>Begins the program anew, with empty ones in place of those that it was not given.</summary>
    /// <remarks>
    /// The system gives their numbers to whatever is opened next, and that is a pipe through which .NET sends itself commands:
    /// each line of ours, or of a library, would end up there.
    /// </remarks>
    public static void Complete()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        // What was handed on never has the flag that it is not to be.
        var missing = Empty.Where(static (_, file) => fcntl(file, GetFlags) != 0).ToArray();
        if (missing.Length > 0 && Launcher.Command is { Length: > 0 } command)
        {
            // Where there is no shell this returns, and the game is played as it is.
            _ = execv("/bin/sh", ["sh", "-c", $"exec \"$0\" \"$@\" {string.Join(' ', missing)}", .. command, null]);
        }
    }

    [LibraryImport("libc")]
    private static partial int fcntl(int file, int command);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int execv(string program, string?[] words);
}
