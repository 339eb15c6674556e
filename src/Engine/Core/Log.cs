namespace Engine;

/// <summary>The severity of a line in the log.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>The log of the whole program. Warnings and errors are also written to standard error.</summary>
public static class Log
{
    // After this number of different texts, WarningOnce and ErrorOnce log no new ones. They store all texts, and texts
    // that are different each time would fill the memory over weeks.
    private const int MaxLoggedTexts = 2000;

    private static readonly Lock TextsLock = new();
    private static readonly HashSet<string> LoggedTexts = [];

    /// <summary>Raised for each new line of the log, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Error(string description, Exception error) => Write(LogLevel.Error, $"{description}: {error}");

    /// <summary>Writes a warning, unless the same text was written before.</summary>
    public static void WarningOnce(string text)
    {
        if (IsFirstTime(text))
        {
            Write(LogLevel.Warning, text);
        }
    }

    /// <summary>
    /// Logs an exception, unless one of the same type from the same line of code was logged before. Used for faults
    /// that may recur in every frame.
    /// </summary>
    public static void ErrorOnce(string description, Exception error)
    {
        var trace = error.StackTrace ?? "";
        var lineEnd = trace.IndexOf('\n');
        if (IsFirstTime($"{description} {error.GetType()} {(lineEnd < 0 ? trace : trace[..lineEnd])}"))
        {
            Error(description, error);
        }
    }

    /// <summary>Writes a line to standard error only, not to the log.</summary>
    public static void Print(string line)
    {
        lock (TextsLock)
        {
            try
            {
                Console.Error.WriteLine(line);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Standard error is closed, read-only, or redirected to a full disk.
            }
        }
    }

    private static bool IsFirstTime(string key)
    {
        lock (TextsLock)
        {
            return LoggedTexts.Count < MaxLoggedTexts && LoggedTexts.Add(key);
        }
    }

    private static void Write(LogLevel level, string text)
    {
        if (level != LogLevel.Info)
        {
            Print($"{level}: {text}");
        }

        Written?.Invoke(level, text);
    }
}
