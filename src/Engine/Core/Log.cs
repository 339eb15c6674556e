namespace Engine;

/// <summary>How much a line of the log matters.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>The log of the whole program, for whoever listens. Standard error shows only what should not have happened.</summary>
public static class Log
{
    // A text that is never the same twice would fill the memory of a game left running.
    private const int MostSaid = 2000;

    private static readonly Lock Gate = new();
    private static readonly HashSet<string> Said = [];

    /// <summary>Raised for each line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Error(string what, Exception error) => Write(LogLevel.Error, $"{what}: {error}");

    /// <summary>Writes a warning the first time only; the same text later is dropped.</summary>
    public static void Once(string text)
    {
        if (IsNew(text))
        {
            Write(LogLevel.Warning, text);
        }
    }

    /// <summary>Writes a fault that may come back every frame the first time only, whatever its message says.</summary>
    public static void ErrorOnce(string what, Exception error)
    {
        var trace = error.StackTrace ?? "";
        var end = trace.IndexOf('\n');
        if (IsNew($"{what} {error.GetType()} {(end < 0 ? trace : trace[..end])}"))
        {
            Error(what, error);
        }
    }

    /// <summary>Writes a line to standard error only, for whoever has started the program there.</summary>
    public static void Print(string line)
    {
        lock (Gate)
        {
            try
            {
                Console.Error.WriteLine(line);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The terminal is gone, the disk behind it is full, or it was never meant to be written to.
            }
        }
    }

    private static bool IsNew(string key)
    {
        lock (Gate)
        {
            return Said.Count < MostSaid && Said.Add(key);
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
