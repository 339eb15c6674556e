namespace Engine;

/// <summary>The base of scene objects and of their components.</summary>
/// <remarks>
/// The life of a behaviour, with the method that is called at each point:
/// <list type="number">
/// <item>Created: once, when its object first becomes active in a scene. The whole tree below an object is created
/// before any part of it is enabled.</item>
/// <item>Enabled: each time it is switched on.</item>
/// <item>Started: once, at the beginning of the frame after it was enabled, before its first update.</item>
/// <item>Disabled: each time it is switched off.</item>
/// <item>Destroyed: once, if it was created.</item>
/// </list>
/// All these methods may add, switch and destroy objects.
/// </remarks>
public abstract class Behaviour
{
    private bool wasStarted;
    private CancellationTokenSource? lifetime;

    /// <summary>The object to which a component belongs. For an object, the object itself.</summary>
    public abstract SceneObject Object { get; }

    /// <summary>Whether the object or component has not been destroyed yet.</summary>
    public bool IsAlive { get; private protected set; } = true;

    /// <summary>A token that is cancelled on destruction, for awaited work and subscriptions.</summary>
    public CancellationToken Lifetime => IsAlive ? (lifetime ??= new CancellationTokenSource()).Token : new(true);

    /// <summary>
    /// A new unique number each time this is switched on, and 0 while it is switched off. A callback can compare it to
    /// find out whether this was switched off in the meantime.
    /// </summary>
    public long ActivationId { get; private set; }

    /// <summary>Whether this is switched on and in a scene. Always true in its own updates.</summary>
    public bool IsEnabled => ActivationId != 0;

    /// <summary>The running game.</summary>
    protected static Game Game => Game.Current;

    /// <summary>The clocks of the game.</summary>
    protected static Clock Clock => Game.Current.Clock;

    internal bool WasCreated { get; private set; }

    /// <summary>
    /// Runs a coroutine until it ends or the object is switched off. It runs at once up to its first wait.
    /// </summary>
    public Coroutine StartCoroutine(IEnumerator<Wait> steps) => Object.IsActive
        ? Object.Scene!.Coroutines.Start(this, steps)
        : default;

    /// <summary>Calls back after some seconds, unless the object is switched off before.</summary>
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

    internal void FinishDestruction()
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
