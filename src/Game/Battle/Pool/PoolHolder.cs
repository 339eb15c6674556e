namespace Pool;

/// <summary>A pool of objects that were built from one template.</summary>
public sealed class PoolHolder(Template? template)
{
    private const int MaxStored = 10000;

    private readonly Stack<PoolIdentifier> stored = new(10);
    private bool isClosed;
    private double lastUse;

    /// <summary>Returns a stored object or builds one. It is positioned before it is activated.</summary>
    /// <param name="place">The position in the scene.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer.</param>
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

    /// <summary>Deactivates an object and stores it. A second call for the same object has no effect.</summary>
    public void DeSpawn(SceneObject instance)
    {
        instance.Active = false;

        // Switching it off runs its components' code, which may have destroyed it, stored it or taken it out again.
        if (!instance.IsAlive || instance.Active || instance.Get<PoolIdentifier>() is not { IsStored: false } identifier)
        {
            return;
        }

        if (isClosed || stored.Count >= MaxStored)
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

    /// <summary>Destroys the stored objects if the pool wasn't used for some seconds.</summary>
    public void DestroyUnused(double seconds)
    {
        if (Game.Current.Clock.RealTime - lastUse > seconds)
        {
            DestroyStored();
        }
    }

    /// <summary>Destroys the stored objects and closes the pool. Others are destroyed when they are returned.</summary>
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
