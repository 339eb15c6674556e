namespace Engine;

/// <summary>The settings with which a host, such as <see cref="WindowHost"/>, creates a game.</summary>
public sealed record GameOptions
{
    /// <summary>
    /// The folder for saves, preferences and cache. For the cloud, each data folder is a device of its own.
    /// </summary>
    public required string DataFolder { get; init; }

    /// <summary>
    /// The folder of the simulated cloud, by default beside the data folder. Games with different data folders can
    /// share it.
    /// </summary>
    public string CloudFolder
    {
        get => field ?? Path.TrimEndingDirectorySeparator(DataFolder) + "-cloud";
        init;
    }

    /// <summary>The folder with pictures, tables, texts, sounds and motions.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The version of the game, as displayed to players.</summary>
    public string Version { get; init; } = typeof(GameOptions).Assembly.GetName().Version!.ToString(3);

    /// <summary>The seed of <see cref="Game.Random"/>.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>The device's clock in UTC.</summary>
    public Func<DateTime> Now { get; init; } = () => DateTime.UtcNow;

    /// <summary>
    /// Whether the host draws. If not, no pictures and figures are drawn, and the layout is not updated.
    /// </summary>
    public bool Draws { get; init; } = true;
}

/// <summary>The running game. There is only one at a time: <see cref="Current"/>.</summary>
public sealed class Game : IDisposable
{
    /// <summary>The length of a frame in seconds, for hosts without a window.</summary>
    public const double FixedFrameSeconds = 1 / 60.0;

    private static Game? current;
    private readonly Dictionary<Type, object> singleInstances = [];
    private readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    private bool isDisposed;

    static Game() => TaskScheduler.UnobservedTaskException += static (_, failure) =>
    {
        Log.Error("A task that is not awaited failed", failure.Exception);
        failure.SetObserved();
    };

    public Game(GameOptions options)
    {
        if (current is not null)
        {
            throw new InvalidOperationException("Another game is still running.");
        }

        current = this;
        SystemCulture.Apply();
        try
        {
            Options = options;
            Random = new Random(options.Seed);
            WaitQueue = new WaitQueue(Clock);
            Storage = new Storage(options.DataFolder);
            Preferences = new Preferences(Storage);
            Sound = new SoundManager(options.ContentFolder);
            SynchronizationContext.SetSynchronizationContext(Context);
            Content = new Content(options.ContentFolder);
            Pictures = new Pictures(options.ContentFolder, Path.Combine(options.DataFolder, "cache"));
            Storage.FreeDiskSpace = Pictures.ClearCache;
            Scene = new Scene(Clock, new World(Clock, Canvas, options.Draws));
            Interface = Scene.Root.Add(new UIRoot());
        }
        catch
        {
            ResetCurrent();
            throw;
        }
    }

    /// <summary>
    /// Raised when the window is minimised or hidden. Subscribers save the player's data; the game continues.
    /// </summary>
    public event Action? Paused;

    /// <summary>Raised when the window is shown again.</summary>
    public event Action? Resumed;

    /// <summary>
    /// Raised once, before the game ends. Everything still works, so this is the time to save the player's data.
    /// </summary>
    public event Action? Quitting;

    public static Game Current =>
        current ?? throw new InvalidOperationException("No game is running. Create one with a host, such as HeadlessHost.");

    public static bool IsRunning => current is not null;

    public GameOptions Options { get; }

    public Clock Clock { get; } = new();

    public Random Random { get; }

    /// <summary>
    /// Random numbers for effects that are only seen or heard. They are separate from <see cref="Random"/>, so that
    /// battles with the same seed are the same whether they are drawn or not.
    /// </summary>
    public Random VisualRandom { get; } = new(1);

    public Scene Scene { get; }

    /// <summary>The templates from which scene objects, such as enemies, are built.</summary>
    public Templates Templates { get; } = new();

    /// <summary>Draws the scene, behind the interface.</summary>
    public World World => Scene.World;

    /// <summary>The root of the user interface, which is drawn over the world.</summary>
    public UIRoot Interface { get; }

    public Input Input { get; } = new();

    public Canvas Canvas { get; } = new();

    public SoundManager Sound { get; }

    public Storage Storage { get; }

    public Preferences Preferences { get; }

    public Device Device { get; internal set; } = new();

    /// <summary>
    /// Whether a view such as sleep mode hides the world. The host then leaves out the world, and draws less often.
    /// </summary>
    public bool IsWorldHidden { get; set; }

    /// <summary>Whether <see cref="Quit"/> was called. The host ends the game after the current frame.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>
    /// Whether <see cref="Restart"/> was called. The program starts the game again after it has ended.
    /// </summary>
    public bool WantsToRestart { get; private set; }

    public Content Content { get; }

    public Pictures Pictures { get; }

    internal FrameContext Context { get; } = new();

    internal WaitQueue WaitQueue { get; }

    /// <summary>Returns the only instance of a class in this game, and creates it on first request.</summary>
    public T Single<T>()
        where T : class, new() => Single(static () => new T());

    /// <summary>
    /// Returns the only instance of a class in this game. On first request, the given function creates it.
    /// </summary>
    public T Single<T>(Func<T> create)
        where T : class
    {
        if (singleInstances.TryGetValue(typeof(T), out var found))
        {
            return (T)found;
        }

        if (isDisposed)
        {
            // Awaited work that resumes after the end of the game stops here. A cancellation is not logged.
            throw new OperationCanceledException("The game is over.");
        }

        var single = create();
        singleInstances[typeof(T)] = single;
        return single;
    }

    /// <summary>Asks the host to end the game after this frame.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>Asks the host to end the game after this frame, and the program to start it again.</summary>
    public void Restart() => WantsToQuit = WantsToRestart = true;

    /// <summary>Called by the host when the window was minimised or hidden. Battles continue.</summary>
    public void Pause() => Raise(Paused);

    /// <summary>Called by the host when the window is shown again.</summary>
    public void Resume() => Raise(Resumed);

    /// <summary>
    /// Runs one frame in this order: new objects and physics, awaited work, input of the interface, updates, layout.
    /// The host draws it afterwards.
    /// </summary>
    /// <param name="seconds">The real time since the last frame.</param>
    public void RunFrame(double seconds)
    {
        Clock.Advance(seconds);
        Input.NextFrame();
        Scene.StartAndRunPhysics();
        WaitQueue.Run();
        Context.Run();
        Interface.Update(Input, Clock.RealDelta);
        Scene.Update();
        if (Options.Draws)
        {
            Interface.UpdateLayout();
        }

        Preferences.Update(Clock.RealDelta);
    }

    public void Dispose()
    {
        if (current != this)
        {
            return;
        }

        Raise(Quitting);
        Quitting = null;
        Scene.Root.Destroy();
        foreach (var single in singleInstances.Values.Reverse())
        {
            if (single is IDisposable disposable)
            {
                Guard.Run(disposable, static target => target.Dispose());
            }
        }

        singleInstances.Clear();
        isDisposed = true;
        Pictures.Dispose();
        Preferences.Save();
        Storage.Dispose();
        Sound.Dispose();

        // Resumes code that awaits the last writes to the disk, so that it can handle a failure.
        Context.Run();
        ResetCurrent();
    }

    private void ResetCurrent()
    {
        current = null;
        SynchronizationContext.SetSynchronizationContext(outerContext);
    }

    // Calls each subscriber separately, so that an exception in one does not keep the others from saving.
    private static void Raise(Action? subscribers)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers))
        {
            Guard.Run(subscriber, static call => call());
        }
    }
}
