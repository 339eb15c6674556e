using System.Runtime.InteropServices;

namespace Brambleguard;

/// <summary>
/// Makes sure that standard input, output and error are open. Some programs start others without them.
/// </summary>
internal static partial class StandardStreams
{
    // The constant F_GETFD of fcntl.
    private const int GetDescriptorFlags = 1;

    private static readonly string[] Redirections = ["</dev/null", ">/dev/null", "2>/dev/null"];

    /// <summary>Restarts the program with /dev/null in place of the standard files that are missing.</summary>
    /// <remarks>
    /// Otherwise the system gives their numbers to the next files that are opened. One of those is an internal pipe of
    /// .NET: each line that is written to standard error would be read there as a command.
    /// </remarks>
    public static void EnsureOpen()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        // fcntl returns -1 for a closed file. Only files that .NET has opened since have the flag FD_CLOEXEC.
        var missingRedirections = Redirections.Where(static (_, file) => fcntl(file, GetDescriptorFlags) != 0).ToArray();
        if (missingRedirections.Length > 0 && Launcher.Command is { Length: > 0 } command)
        {
            // execv returns only if there is no shell. The game then runs without these files.
            _ = execv("/bin/sh", ["sh", "-c", $"exec \"$0\" \"$@\" {string.Join(' ', missingRedirections)}", .. command, null]);
        }
    }

    [LibraryImport("libc")]
    private static partial int fcntl(int file, int command);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int execv(string program, string?[] arguments);
}
