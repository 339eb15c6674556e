namespace Game.Tests;

/// <summary>Records the lines that are logged until the end of a test.</summary>
internal sealed class LogRecorder : IDisposable
{
    private readonly LogLevel minLevel;

    /// <param name="minLevel">The lowest level that is recorded.</param>
    public LogRecorder(LogLevel minLevel)
    {
        this.minLevel = minLevel;
        Log.Written += Add;
    }

    /// <summary>The recorded lines, such as "Error: A frame failed".</summary>
    public List<string> Lines { get; } = [];

    public void Dispose() => Log.Written -= Add;

    private void Add(LogLevel level, string text)
    {
        if (level >= minLevel)
        {
            Lines.Add($"{level}: {text}");
        }
    }
}
