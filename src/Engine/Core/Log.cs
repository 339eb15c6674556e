namespace Engine;

/// <summary>How much a line of the log matters.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>The log of the whole program: standard error, and whoever else listens.</summary>
public static class Log
{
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
        lock (Gate)
        {
            if (!Said.Add(text))
            {
                return;
            }
        }

        Write(LogLevel.Warning, text);
    }

    private static void Write(LogLevel level, string text)
    {
        lock (Gate)
        {
            Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        }

        Written?.Invoke(level, text);
    }
}
