namespace Engine;

/// <summary>What a host gives to the game it makes.</summary>
public sealed record GameOptions
{
    /// <summary>The folder of this device: saves, preferences, cache. Two folders are two devices.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder with pictures, tables, texts, sounds and motions.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The seed of all chance in battles and draws.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>The device's clock in UTC.</summary>
    public Func<DateTime> Now { get; init; } = () => DateTime.UtcNow;

    /// <summary>False for hosts that only compute; pictures and figures are then never drawn.</summary>
    public bool Draws { get; init; } = true;
}

/// <summary>One running game. The static doors of the program open to the current one.</summary>
public sealed class Game : IDisposable
{
    private static Game? current;
    private readonly Dictionary<Type, object> singles = [];
    private readonly SynchronizationContext? outer = SynchronizationContext.Current;

    public Game(GameOptions options)
    {
        if (current is not null)
        {
            throw new InvalidOperationException("Another game is still running.");
        }

        current = this;
        Options = options;
        Random = new Random(options.Seed);
        Waits = new Waits(Clock);
        SynchronizationContext.SetSynchronizationContext(Context);
        Scene = new Scene(Clock);
    }

    public static Game Current =>
        current ?? throw new InvalidOperationException("No game is running; its host makes one.");

    public static bool IsRunning => current is not null;

    public GameOptions Options { get; }

    public Clock Clock { get; } = new();

    public Random Random { get; }

    public Scene Scene { get; }

    internal FrameContext Context { get; } = new();

    internal Waits Waits { get; }

    /// <summary>The one instance of a class in this game, made on first request.</summary>
    public T Single<T>()
        where T : class, new() => Single(static () => new T());

    /// <summary>The one instance of a class in this game, made by the given way on first request.</summary>
    public T Single<T>(Func<T> make)
        where T : class
    {
        if (singles.TryGetValue(typeof(T), out var found))
        {
            return (T)found;
        }

        var made = make();
        singles[typeof(T)] = made;
        return made;
    }

    /// <summary>Lets one frame pass: awaited work, physics, updates, late updates. Drawing is the host's.</summary>
    public void Frame(double seconds)
    {
        Clock.Advance(seconds);
        Scene.StartAndStep();
        Waits.Run();
        Context.Run();
        Scene.Update();
    }

    public void Dispose()
    {
        if (current != this)
        {
            return;
        }

        Scene.Root.Destroy();
        foreach (var single in singles.Values.Reverse())
        {
            (single as IDisposable)?.Dispose();
        }

        singles.Clear();
        current = null;
        SynchronizationContext.SetSynchronizationContext(outer);
    }
}
