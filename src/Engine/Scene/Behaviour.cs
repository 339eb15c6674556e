namespace Engine;

/// <summary>What lives in a scene: an object, or one of its components.</summary>
/// <remarks>
/// Life: created once, when the object first becomes active in a scene; enabled each time it is switched on; started
/// once, at the beginning of the frame after it was enabled, before its first update; disabled; destroyed.
/// </remarks>
public abstract class Behaviour
{
    internal bool WasCreated;
    internal bool WasStarted;
    internal bool IsEnabled;

    /// <summary>The object this belongs to; an object belongs to itself.</summary>
    public abstract SceneObject Object { get; }

    /// <summary>False once it has been destroyed.</summary>
    public bool IsAlive { get; internal set; } = true;

    /// <summary>The game whose scene this lives in.</summary>
    protected static Game Game => Game.Current;

    /// <summary>The clocks of the game.</summary>
    protected static Clock Clock => Game.Current.Clock;

    /// <summary>Runs a routine until it ends or this object is switched off. Its first part runs at once.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Object.IsActive
        ? Object.Scene!.Routines.Start(this, steps)
        : default;

    /// <summary>Calls back after so many seconds, unless this object is switched off before.</summary>
    public Routine After(double seconds, Action callback, bool realTime = false) => Object.IsActive
        ? Object.Scene!.Routines.Start(this, realTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds), callback)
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
        if (!IsEnabled)
        {
            IsEnabled = true;
            scene.Welcome(this);
            Guard.Run(this, static behaviour => behaviour.Enabled());
        }
    }

    internal void Start()
    {
        if (!WasStarted)
        {
            WasStarted = true;
            Guard.Run(this, static behaviour => behaviour.Started());
        }
    }

    internal void Disable()
    {
        if (IsEnabled)
        {
            IsEnabled = false;
            Guard.Run(this, static behaviour => behaviour.Disabled());
        }
    }

    internal void End()
    {
        if (IsAlive)
        {
            IsAlive = false;
            if (WasCreated)
            {
                Guard.Run(this, static behaviour => behaviour.Destroyed());
            }
        }
    }
}
