namespace Pool;

/// <summary>All objects of one template that wait to be used again.</summary>
public sealed class PoolHolder(Template? template)
{
    private const int MostStored = 10000;

    private readonly Stack<PoolIdentifier> stored = new(10);
    private bool isClosed;
    private double lastUse;

    /// <summary>Takes the one that was given back last, or builds one. It is placed first and switched on then.</summary>
    /// <param name="place">Where in the scene.</param>
    /// <param name="depth">How far toward the viewer.</param>
    public SceneObject? Spawn(Vector2 place, float depth)
    {
        if ((Take() ?? Make()) is not { } instance)
        {
            return null;
        }

        lastUse = Game.Current.Clock.RealTime;
        instance.Position = place;
        instance.Depth = depth;
        instance.Active = true;
        return instance;
    }

    /// <summary>Switches one off and keeps it. Given back twice, it is kept once.</summary>
    public void DeSpawn(SceneObject instance)
    {
        instance.Active = false;

        // Switching it off runs its components' code, which may have destroyed it, stored it or taken it out again.
        if (!instance.IsAlive || instance.Active || instance.Get<PoolIdentifier>() is not { IsStored: false } identifier)
        {
            return;
        }

        if (isClosed || stored.Count >= MostStored)
        {
            instance.Destroy();
            return;
        }

        // Moved to the root, because its parent may be destroyed while it waits here, and would take it along.
        if (instance.Parent != Game.Current.Scene.Root)
        {
            Game.Current.Scene.Root.Add(instance);
        }

        identifier.IsStored = true;
        lastUse = Game.Current.Clock.RealTime;
        stored.Push(identifier);
    }

    /// <summary>Destroys those that wait if nobody has wanted any for so many seconds. New ones are built when they are.</summary>
    public void ForgetUnused(double seconds)
    {
        if (Game.Current.Clock.RealTime - lastUse > seconds)
        {
            DestroyStored();
        }
    }

    /// <summary>Destroys all that wait. Those in use follow when they are given back.</summary>
    public void Clear()
    {
        isClosed = true;
        DestroyStored();
    }

    private void DestroyStored()
    {
        while (stored.TryPop(out var waiting))
        {
            waiting.Object.Destroy();
        }
    }

    private SceneObject? Take()
    {
        while (stored.TryPop(out var waiting))
        {
            if (waiting.IsAlive)
            {
                waiting.IsStored = false;
                return waiting.Object;
            }
        }

        return null;
    }

    private SceneObject? Make()
    {
        if (template?.Make() is not { } made)
        {
            return null;
        }

        made.Active = false;
        made.Add(new PoolIdentifier(this));
        return Game.Current.Scene.Root.Add(made);
    }
}
