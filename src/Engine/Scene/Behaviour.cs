namespace Engine;

/// <summary>The base of all that lives in a scene: objects and their components.</summary>
/// <remarks>
/// The calls in their order: created once, when the object first becomes active in a scene; enabled each time it is
/// switched on; started once, at the beginning of the frame after it was enabled, before its first update; disabled;
/// destroyed. A tree is created whole before any of it is enabled. Any of these calls may itself add, switch or destroy
/// objects.
/// </remarks>
public abstract class Behaviour
{
    private bool wasStarted;
    private CancellationTokenSource? lifetime;

    /// <summary>The object this belongs to; an object belongs to itself.</summary>
    public abstract SceneObject Object { get; }

    /// <summary>Whether the object or component has not been destroyed yet.</summary>
    public bool IsAlive { get; private protected set; } = true;

    /// <summary>Cancelled when this is destroyed: for awaited work and subscriptions that belong to it.</summary>
    public CancellationToken Lifetime => IsAlive ? (lifetime ??= new CancellationTokenSource()).Token : new(true);

    /// <summary>
    /// The number of its present life, from being switched on to being switched off. It is never the same twice, and 0
    /// while switched off. A callback can compare it to find out whether it is still meant.
    /// </summary>
    public long ActivationId { get; private set; }

    /// <summary>Whether it is switched on and lives in a scene. In its own updates it always is.</summary>
    public bool IsEnabled => ActivationId != 0;

    /// <summary>The game whose scene this lives in.</summary>
    protected static Game Game => Game.Current;

    /// <summary>The clocks of the game.</summary>
    protected static Clock Clock => Game.Current.Clock;

    internal bool WasCreated { get; private set; }

    /// <summary>Runs a coroutine until it ends or this object is switched off. Its first part runs at once.</summary>
    public Coroutine StartCoroutine(IEnumerator<Wait> steps) => Object.IsActive
        ? Object.Scene!.Coroutines.Start(this, steps)
        : default;

    /// <summary>Calls back after so many seconds, unless this object is switched off before.</summary>
    public Coroutine After(double seconds, Action callback, bool realTime = false) => Object.IsActive
        ? Object.Scene!.Coroutines.Start(this, realTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds), callback)
        : default;

    protected virtual void Created()
    {
    }

    protected virtual void Enabled()
    {
    }

    protected virtual void Started()
    {
    }

    protected virtual void Disabled()
    {
    }

    protected virtual void Destroyed()
    {
    }

    internal void Create()
    {
        if (!WasCreated)
        {
            WasCreated = true;
            Guard.Run(this, static behaviour => behaviour.Created());
        }
    }

    internal void Enable(Scene scene)
    {
        if (ActivationId == 0)
        {
            ActivationId = scene.Register(this);
            Guard.Run(this, static behaviour => behaviour.Enabled());
        }
    }

    internal void Start()
    {
        if (!wasStarted)
        {
            wasStarted = true;
            Guard.Run(this, static behaviour => behaviour.Started());
        }
    }

    internal void Disable()
    {
        if (ActivationId != 0)
        {
            ActivationId = 0;
            Guard.Run(this, static behaviour => behaviour.Disabled());
        }
    }

    internal void End()
    {
        // An object that is destroyed while its tree is being switched off may not be disabled yet.
        Disable();
        if (WasCreated)
        {
            Guard.Run(this, static behaviour => behaviour.Destroyed());
        }

        if (lifetime is { } ending)
        {
            Guard.Run(ending, static source => source.Cancel());
        }
    }
}
