using System.ComponentModel;
using System.Diagnostics;
using Engine;
using Foundation.Singletons;

namespace Brambleguard;

/// <summary>Locks the data folder, runs the game in its window, and shows errors that end it to the player.</summary>
internal static class Launcher
{
    private const string Title = "Brambleguard";

    /// <summary>The number of retries if another instance does not answer.</summary>
    private const int MaxLockRetries = 10;

    /// <summary>
    /// The command that started this process: the program and its arguments. Empty if it is not known.
    /// </summary>
    public static string[] Command
    {
        get
        {
            var arguments = Environment.GetCommandLineArgs();
            return Environment.ProcessPath is not { } program ? []
                : Path.GetFileNameWithoutExtension(program).Equals("dotnet", StringComparison.OrdinalIgnoreCase) ? [program, .. arguments]
                : [program, .. arguments[1..]];
        }
    }

    /// <returns>The exit code.</returns>
    public static int Start(ProgramOptions options)
    {
        try
        {
            if (RunGame(options) && !options.ClosesByItself)
            {
                RestartProgram();
            }

            return 0;
        }
        catch (HostException error)
        {
            ShowMessage(options, error.Message);
            return 1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Saves that cannot be read now must not be overwritten by a new game, so the program ends.
            ShowMessage(options, $"{Title} cannot use {options.DataFolder} now: {error.Message} Try again in a moment.");
            return 1;
        }
    }

    /// <returns>Whether the game is to be started again.</returns>
    private static bool RunGame(ProgramOptions options)
    {
        var folder = options.DataFolder;
        using var folderLock = Lock(folder);
        if (folderLock is null)
        {
            return false;
        }

        Game? runningGame = null;
        using var log = new LogFile(folder);
        AppDomain.CurrentDomain.UnhandledException += (_, failure) => ReportCrash(options, failure.ExceptionObject);

        WindowHost.Run(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find() },
            new WindowOptions
            {
                Title = Title,
                Icon = "title/icon",
                MaxSeconds = options.MaxSeconds,
                MaxFrames = options.MaxFrames,
                ScreenshotPath = options.ScreenshotPath,
            },
            game =>
            {
                runningGame = game;
                folderLock.ListenForRequests(game).Forget();
                SingleBehaviour.Of<Initialize>().StartGame();
            });
        return runningGame is { WantsToRestart: true };
    }

    // Starts the same command again. If this fails, the game stays closed.
    private static void RestartProgram()
    {
        if (Command is not [var program, .. var arguments])
        {
            return;
        }

        try
        {
            Process.Start(program, arguments).Dispose();
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException)
        {
            Log.Print($"{Title} could not start again: {error.Message}");
        }
    }

    /// <summary>Locks the data folder. Returns null if another instance uses it and has shown its window.</summary>
    private static FolderLock? Lock(string folder)
    {
        // Tries several times: a busy instance answers late, and one that is closing never answers, but releases the
        // folder.
        for (var retriesLeft = MaxLockRetries; ; retriesLeft--)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new FolderLock(folder);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Only an IOException can mean that another instance uses the folder. Missing permissions do not.
                var hasAnswered = error is IOException ? FolderLock.ShowRunningGame(folder) : null;
                if (hasAnswered == true)
                {
                    return null;
                }

                // An instance that does not answer still keeps the folder locked. Without the lock, the file "bell" names
                // an instance that has ended, and there is another reason, such as a read-only disk.
                if (hasAnswered is null || !Storage.IsLocked(error))
                {
                    throw new HostException($"{Title} cannot keep its data in {folder}: {error.Message}", error);
                }

                if (retriesLeft == 0)
                {
                    throw new HostException($"{Title} is running already, but does not answer. End it and start again.", error);
                }
            }
        }
    }

    private static void ReportCrash(ProgramOptions options, object failure)
    {
        Log.Error($"{Title} has failed: {failure}");
        ShowMessage(options, $"{Title} had to close. The file log.txt in {options.DataFolder} says why.");
    }

    private static void ShowMessage(ProgramOptions options, string message)
    {
        Log.Print(message);
        if (!options.ClosesByItself)
        {
            WindowHost.ShowMessage(Title, message);
        }
    }
}
